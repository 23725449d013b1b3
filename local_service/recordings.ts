import { Hono } from 'hono';
import { noQuery, type SignedInEnv, signedIn } from './contract.ts';
import { inProject, roleIn } from './project/access.ts';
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
        ({ id, status, live_owner_connected, ended_at, duration_seconds }) => ({
          id,
          status,
          live_owner_connected,
          ended_at,
          duration_seconds,
        }),
      ),
    ),
  )
  .get('/:recordingId', noQuery, (context) => {
    const { world, me } = context.var;
    const meeting = world.projects
      .flatMap(({ meetings }) => meetings)
      .find(({ id }) => id === context.req.param('recordingId'));
    const project = world.projects.find(({ id }) => id === meeting?.project_id);
    if (!meeting || !project)
      return context.json({ detail: 'This meeting does not exist any more.' }, 404);
    if (!roleIn(project, me))
      return context.json({ detail: 'You are not a member of this meeting’s project.' }, 403);
    return context.json(meeting);
  });
