/*
 * Gathers the routes for meeting recordings behind one sign-in check. Some are answered here from
 * the projects' meeting lists, the others are handed to routers of their own. Routes below a
 * project pass `inProject` first, which supplies the project they read from the context.
 */
import { Hono } from 'hono';
import { noQuery, type SignedInEnv, signedIn } from './contract.ts';
import { isHost, isOpen } from './meeting/host.ts';
import { contentsOf } from './meeting/contents.ts';
import { meetingRecord } from './meeting/meetingRecord.ts';
import { newMeetings } from './meeting/newMeetings.ts';
import { oneMeeting } from './meeting/oneMeeting.ts';
import { inProject } from './project/access.ts';
import { captureReports } from './speech/captureReports.ts';

/**
 * The order matters, as Hono tries handlers in the order they were added. `signedIn` must come
 * first to cover the rest, and `/:id` last, or it could take "active" or "project" for a meeting's
 * id.
 */
export const recordings = new Hono<SignedInEnv>()
  .use(signedIn)
  .route('/', captureReports)
  .route('/', newMeetings)
  .get('/active/current', noQuery, (context) => {
    const { world, me } = context.var;
    const unfinished = world.projects.flatMap((project) =>
      project.meetings
        .filter((meeting) => isOpen(meeting) && isHost(meeting, me))
        .map((meeting) => ({ project, meeting, contents: contentsOf(world, meeting) })),
    );
    // Of several open meetings hosted by this person, the first in project order is given. With
    // none, the answer is `null` and not an error.
    return context.json(unfinished[0] ? meetingRecord(unfinished[0]) : null);
  })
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
