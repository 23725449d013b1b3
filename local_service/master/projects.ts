/*
 * Shows administrators projects and their recordings, open and deleted alike, and deletes or
 * restores them. allProjects and deletedMeetingsOf bring in what the desk holds as deleted. Routes
 * below /:id pass namedProject, which stores the project and whether it is deleted. The handlers
 * answer 409 when that state doesn't fit, and the functions of the bin rely on these checks.
 */
import { type Context, Hono } from 'hono';
import { createMiddleware } from 'hono/factory';
import { z } from 'zod';
import type { MasterProject, MasterRecording } from '../../src/foundation/records/master.ts';
import { jsonBody, noBody, noQuery, query, type SignedInEnv, trimmedText } from '../contract.ts';
import { contentsOf } from '../meeting/contents.ts';
import type { Meeting, StoredProject } from '../records.ts';
import type { World } from '../world.ts';
import { deleteMeeting, deleteProject, restoreMeeting, restoreProject } from './bin.ts';
import { listQuery, matches, pageOf } from './paging.ts';

/**
 * isDeleted tells in which of the two lists the project was found.
 */
type ProjectEnv = {
  Variables: SignedInEnv['Variables'] & { project: StoredProject; isDeleted: boolean };
};

const namedProject = createMiddleware<ProjectEnv>(async (context, next) => {
  // Searches the deleted projects too, since restoring has to find them. The 404 is left for an id
  // in neither list.
  const found = allProjects(context.var.world).find(
    ({ project }) => project.id === context.req.param('id'),
  );
  if (!found) return context.json({ detail: 'This project does not exist.' }, 404);
  context.set('project', found.project);
  context.set('isDeleted', found.isDeleted);
  return next();
});

const oneProject = new Hono<ProjectEnv>()
  .use(namedProject)
  .delete('/', jsonBody(z.strictObject({ confirm_name: trimmedText })), (context) => {
    const { world, project, isDeleted } = context.var;
    // Spaces around the stored name are ignored, so " Alpha " is confirmed by "Alpha"; upper and
    // lower case must agree.
    if (context.req.valid('json').confirm_name !== project.name.trim())
      return context.json({ detail: 'The name is not that of the project.' }, 409);
    // Without this check deleteProject would add a second entry for the same project to the
    // deleted ones.
    if (isDeleted) return context.json({ detail: 'This project is deleted already.' }, 409);
    deleteProject(world, project);
    return context.body(null, 204);
  })
  .patch('/restore', noBody, (context) => {
    const { world, project, isDeleted } = context.var;
    if (!isDeleted) return context.json({ detail: 'This project is not deleted.' }, 409);
    // A subproject can't come back while its parent is away. If both were deleted together,
    // restoring the parent brings this one along.
    const parentId = project.parent_project_id;
    if (parentId && !world.projects.some(({ id }) => id === parentId))
      return context.json({ detail: 'Restore the project that this one is part of first.' }, 409);
    restoreProject(world, project.id);
    return context.json({});
  })
  .get('/recordings', noQuery, (context) => {
    const { world, project } = context.var;
    // Kept in a variable because it is used twice: for the merged list, and to tell by identity
    // which of its meetings are deleted.
    const deleted = deletedMeetingsOf(world, project);
    // Sorting a new array leaves the order of project.meetings alone.
    const items = [...project.meetings, ...deleted].sort(byLatest);
    return context.json({
      items: items.map((meeting) => masterRecording(world, meeting, deleted.includes(meeting))),
    });
  })
  .delete('/recordings/:recordingId', noBody, (context) => {
    const { world, project } = context.var;
    // Only open meetings are searched, so an id that never existed gets the same 409 as a deleted
    // meeting.
    const meeting = project.meetings.find(isNamed(context));
    if (!meeting) return context.json({ detail: 'This meeting is deleted already.' }, 409);
    // Deleting also drops the live meeting from world.speech, so one whose owner is connected is
    // refused.
    if (meeting.live_owner_connected)
      return context.json({ detail: 'This meeting is still running.' }, 409);
    deleteMeeting(world, project, meeting);
    return context.body(null, 204);
  })
  .patch('/recordings/:recordingId/restore', noBody, (context) => {
    const { world, project } = context.var;
    // Looks among the deleted meetings of this project alone. The id of another project's meeting
    // is not found, so a meeting can't be restored into the wrong project.
    const meeting = deletedMeetingsOf(world, project).find(isNamed(context));
    if (!meeting) return context.json({ detail: 'This meeting is not deleted.' }, 409);
    restoreMeeting(world, project, meeting);
    return context.json({});
  });

export const projects = new Hono<SignedInEnv>()
  .get('/', query(listQuery(10)), (context) => {
    const { world } = context.var;
    const wanted = context.req.valid('query');
    // A status is searched with spaces in place of underscores, so "in progress" finds
    // "in_progress". Sorting comes before paging, or each page would be ordered only within
    // itself.
    const found = allProjects(world)
      .filter(({ project }) =>
        matches(wanted.q, project.name, project.description, project.status?.replaceAll('_', ' ')),
      )
      .sort((one, other) => byLatest(one.project, other.project));
    // Paging works on the small pairs, and masterProject with its search for the owner then runs
    // only for the items of this page.
    const page = pageOf(found, wanted);
    return context.json({
      ...page,
      items: page.items.map(({ project, isDeleted }) => masterProject(world, project, isDeleted)),
    });
  })
  .route('/:id', oneProject);

/**
 * Wraps each project in a new pair but doesn't copy the project, so handlers change the stored
 * one. Being a const below its callers does no harm, as they run only when a request comes.
 */
const allProjects = ({ projects: open, master }: World) => [
  ...open.map((project) => ({ project, isDeleted: false })),
  ...master.deletedProjects.map(({ project }) => ({ project, isDeleted: true })),
];

const deletedMeetingsOf = ({ master }: World, { id }: StoredProject) =>
  master.deletedMeetings.filter(({ project_id: projectId }) => projectId === id);

/**
 * Takes the context first and returns the test for find, so open and deleted meetings are searched
 * by the same rule.
 */
const isNamed =
  (context: Context) =>
  ({ id }: Meeting) =>
    id === context.req.param('recordingId');

/**
 * Swapping the two sides puts the later time first: for "2024-07-02" and "2024-07-01" the result
 * is negative and the order stays.
 */
const byLatest = (one: { created_at: string }, other: { created_at: string }) =>
  other.created_at.localeCompare(one.created_at);

function masterProject(world: World, project: StoredProject, deleted: boolean): MasterProject {
  // An owner who is no longer among the people leaves name and email empty, while owner_id still
  // holds the old id.
  const owner = world.people.find(({ id }) => id === project.owner_id);
  return {
    id: project.id,
    name: project.name,
    description: project.description ?? null,
    owner_id: project.owner_id,
    owner_name: owner?.name ?? '',
    owner_email: owner?.email ?? '',
    status: project.status,
    deleted,
    members_count: project.members.length,
    created_at: project.created_at,
  };
}

function masterRecording(world: World, meeting: Meeting, deleted: boolean): MasterRecording {
  // As with owners, a creator who can't be found yields empty texts. The transcript count is the
  // number of segments in the meeting's contents, and a missing duration becomes 0.
  const creator = world.people.find(({ id }) => id === meeting.created_by);
  return {
    id: meeting.id,
    project_id: meeting.project_id,
    name: meeting.name,
    status: meeting.status,
    deleted,
    duration_seconds: meeting.duration_seconds ?? 0,
    transcript_count: contentsOf(world, meeting).segments.length,
    created_by: meeting.created_by,
    created_by_name: creator?.name ?? '',
    created_by_email: creator?.email ?? '',
    created_at: meeting.created_at,
  };
}
