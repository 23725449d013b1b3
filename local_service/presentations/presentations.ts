import { Hono } from 'hono';
import type { ServiceEnv } from '../contract.ts';
import { sharedDecks } from './sharedDecks.ts';

export const presentations = new Hono<ServiceEnv>()
  // Visitors need no account, so they come before those who do.
  .route('/share', sharedDecks);
