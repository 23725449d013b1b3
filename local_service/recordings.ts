import { Hono } from 'hono';
import { noQuery, type SignedInEnv, signedIn } from './contract.ts';
import { roleIn } from './projects.ts';
import { captureReports } from './speech/captureReports.ts';

export const recordings = new Hono<SignedInEnv>()
  .use(signedIn)
  .route('/', captureReports)
  // Unfinished meetings are not offered to anybody yet.
  .get('/active/current', noQuery, (context) => context.json(null))
  .get('/project/:id', noQuery, (context) => {
    const { world, me } = context.var;
    const project = world.projects.find(({ id }) => id === context.req.param('id'));
    if (!project) return context.json({ detail: 'There is no such project.' }, 404);
    if (!roleIn(project, me))
      return context.json({ detail: 'You are not a member of this project.' }, 403);
    return context.json(project.meetings);
  });
