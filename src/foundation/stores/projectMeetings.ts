import { offline } from '../api/offlineGate';
import { projectMeetingsPath } from '../api/paths';
import type { Recording } from '../records/recording';
import { keepEqual } from './keepEqual';
import { KeyedStore } from './KeyedStore';
import { useStored } from './useStored';

/** The meetings of each project, as far as a screen has loaded them. */
const meetingsByProject = new KeyedStore<readonly Recording[]>();

const noMeetings: readonly Recording[] = [];

export const getProjectMeetings = meetingsByProject.get;

/** A meeting as the list of its project holds it, where the project is not known. */
export const findHeldMeeting = (id: string): Recording | undefined =>
  meetingsByProject
    .values()
    .flat()
    .find((meeting) => meeting.id === id);

export const hasProjectMeetings = (projectId: string): boolean =>
  getProjectMeetings(projectId) !== undefined;

export const setProjectMeetings = meetingsByProject.set;

/** Forgets the meetings of a project that is gone. */
export const removeProjectMeetings = meetingsByProject.remove;

export const useProjectMeetings = (projectId: string): readonly Recording[] =>
  useStored(meetingsByProject, projectId) ?? noMeetings;

const holdsMeeting = (projectId: string, id: string) =>
  getProjectMeetings(projectId)?.some((meeting) => meeting.id === id) ?? false;

type Change = (meetings: readonly Recording[]) => readonly Recording[];

/** Changes the held list, and what a phone has saved of it: that may have to stand in next. */
function changeMeetings(projectId: string, change: Change, isNews: boolean): void {
  if (isNews) setProjectMeetings(projectId, change(getProjectMeetings(projectId) ?? []));
  void offline.amend({ path: `${projectMeetingsPath(projectId)}/list` }, change);
}

/** Puts a new meeting first; one that is listed already stays as it is. */
export function addProjectMeeting(projectId: string, meeting: Recording): void {
  const add: Change = (meetings) =>
    meetings.some(({ id }) => id === meeting.id) ? meetings : [meeting, ...meetings];
  changeMeetings(projectId, add, !holdsMeeting(projectId, meeting.id));
}

export function removeProjectMeeting(projectId: string, id: string): void {
  const remove: Change = (meetings) => meetings.filter((meeting) => meeting.id !== id);
  changeMeetings(projectId, remove, holdsMeeting(projectId, id));
}

export function patchProjectMeeting(
  projectId: string,
  id: string,
  fields: Partial<Recording>,
): void {
  const patch: Change = (meetings) =>
    meetings.map((meeting) => (meeting.id === id ? { ...meeting, ...fields } : meeting));
  changeMeetings(projectId, patch, holdsMeeting(projectId, id));
}

/** What the server's status list says of a meeting. */
export type MeetingUpdate = Partial<Recording> & { id: string };

/**
 * Brings the held list in line with the server's: updates what both have, drops what the server
 * no longer lists. Answers the ids that are not held, for the caller to load whole. Polled every few
 * seconds: without news nobody is told.
 */
export function reconcileProjectMeetings(
  projectId: string,
  fresh: readonly MeetingUpdate[],
): { unknownIds: string[] } {
  const updates = new Map(fresh.map((meeting) => [meeting.id, meeting]));
  const meetings = getProjectMeetings(projectId);
  if (!meetings) return { unknownIds: [...updates.keys()] };
  const kept = meetings.flatMap((meeting) => {
    const update = updates.get(meeting.id);
    updates.delete(meeting.id);
    // A row without news isn't drawn again.
    return update ? [keepEqual(meeting, { ...meeting, ...update })] : [];
  });
  const hasNews =
    kept.length !== meetings.length || kept.some((meeting, index) => meeting !== meetings[index]);
  if (hasNews) setProjectMeetings(projectId, kept);
  return { unknownIds: [...updates.keys()] };
}
