import { Hono } from 'hono';
import { noQuery, type SignedInEnv, signedIn } from './contract.ts';
import { oneMeeting } from './meeting/oneMeeting.ts';
import { inProject } from './project/access.ts';
import { captureReports } from './speech/captureReports.ts';

export const recordings = new Hono<SignedInEnv>()
  .use(signedIn)
  .route('/', captureReports)
  // Unfinished meetings are not offered to anybody yet.
  .get('/active/current', noQuery, (context) => context.json(null))
  .get('/project/:id', inProject, noQuery, (context) => context.json(context.var.project.meetings))
  .get('/project/:id/list', inProject, noQuery, (context) =>
    context.json(context.var.project.meetings),
  )
  .get('/project/:id/status', inProject, noQuery, (context) =>
    context.json(
      context.var.project.meetings.map(
        ({ id, status, live_owner_connected, ended_at, duration_seconds, error_code }) => ({
          id,
          status,
          live_owner_connected,
          ended_at,
          duration_seconds,
          error_code,
        }),
      ),
    ),
  )
  .route('/:id', oneMeeting);
