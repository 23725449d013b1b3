/*
 * Decides who gets to a meeting and what they may do there. inMeeting finds the meeting by the id
 * in the path, checks membership and puts project, meeting and contents into the context. hostOnly
 * reads the meeting from there, so it has to run after inMeeting.
 */
import { createMiddleware } from 'hono/factory';
import type { SignedInEnv } from '../contract.ts';
import { isEditor, roleIn } from '../project/access.ts';
import type { Meeting, MeetingContents, Person, StoredProject } from '../records.ts';
import { contentsOf } from './contents.ts';
import { isHost } from './host.ts';

export type MeetingEnv = {
  Variables: SignedInEnv['Variables'] & {
    project: StoredProject;
    meeting: Meeting;
    contents: MeetingContents;
  };
};

/**
 * The maker may delete a meeting even without being an editor of its project.
 */
export const mayDelete = (meeting: Meeting, project: StoredProject, person: Person) =>
  meeting.created_by === person.id || isEditor(project, person);

/** Routes behind it know the meeting that their path names, and that the visitor belongs to its project. */
export const inMeeting = createMiddleware<MeetingEnv>(async (context, next) => {
  const { world, me } = context.var;
  const isMeant = ({ id }: Meeting) => id === context.req.param('id');
  const project = world.projects.find(({ meetings }) => meetings.some(isMeant));
  const meeting = project?.meetings.find(isMeant);
  if (!project || !meeting)
    return context.json({ detail: 'This meeting does not exist any more.' }, 404);
  if (!roleIn(project, me))
    return context.json({ detail: 'You are not a member of this meeting’s project.' }, 403);
  context.set('project', project);
  context.set('meeting', meeting);
  // contentsOf makes the contents on first use, so it comes after the checks: a refused visitor
  // sets nothing going.
  context.set('contents', contentsOf(world, meeting));
  return next();
});

export const hostOnly = createMiddleware<MeetingEnv>(async (context, next) => {
  const { meeting, me } = context.var;
  if (isHost(meeting, me)) return next();
  return context.json({ detail: 'Only the host of this meeting may do this.' }, 403);
});
