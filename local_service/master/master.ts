import { Hono } from 'hono';
import { type SignedInEnv, signedIn } from '../contract.ts';
import { administratorsOnly } from './access.ts';
import { companies } from './companies.ts';
import { dashboard } from './dashboard.ts';
import { projects } from './projects.ts';
import { requests } from './requests.ts';
import { users } from './users.ts';

/** The other end of the administrators' console. */
export const master = new Hono<SignedInEnv>()
  .use(signedIn, administratorsOnly)
  .route('/dashboard', dashboard)
  .route('/requests', requests)
  .route('/users', users)
  .route('/companies', companies)
  .route('/projects', projects);
