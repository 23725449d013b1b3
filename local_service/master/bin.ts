/*
 * Moves projects and meetings between the world's open lists and the desk's lists of deleted ones,
 * handing over the same objects. Callers must make sure that an item is in the list it is to
 * leave: for a missing one indexOf gives -1, and splice would take out the last item instead.
 */
import type { Meeting, StoredProject } from '../records.ts';
import type { World } from '../world.ts';

/** Takes a project with its subprojects away from everybody. Administrators can bring them back. */
export function deleteProject(world: World, project: StoredProject) {
  const parts = world.projects.filter(({ parent_project_id: id }) => id === project.id);
  // Assigns a new array, so an array of projects read earlier still contains the deleted ones.
  world.projects = world.projects.filter((each) => each !== project && !parts.includes(each));
  world.master.deletedProjects.push(
    { project, withId: null },
    ...parts.map((part) => ({ project: part, withId: project.id })),
  );
}

export function restoreProject(world: World, projectId: string) {
  const { deletedProjects } = world.master;
  // Finds the project and whatever went with it. A subproject that was deleted by itself before
  // has a withId of null and stays deleted.
  const isMeant = ({ project, withId }: (typeof deletedProjects)[number]) =>
    project.id === projectId || withId === projectId;
  // filter returns a copy, so removing entries inside the loop skips none.
  for (const entry of deletedProjects.filter(isMeant)) {
    deletedProjects.splice(deletedProjects.indexOf(entry), 1);
    insertLatestFirst(world.projects, entry.project, (project) => project.updated_at ?? '');
  }
}

export function deleteMeeting(world: World, project: StoredProject, meeting: Meeting) {
  project.meetings.splice(project.meetings.indexOf(meeting), 1);
  // The live meeting kept under this id goes as well, and restoring doesn't put it back.
  world.speech.meetings.delete(meeting.id);
  world.master.deletedMeetings.push(meeting);
}

export function restoreMeeting(world: World, project: StoredProject, meeting: Meeting) {
  world.master.deletedMeetings.splice(world.master.deletedMeetings.indexOf(meeting), 1);
  insertLatestFirst(project.meetings, meeting, ({ created_at: time }) => time);
}

/**
 * Expects the list to be latest first and inserts before the first older item. With times 5, 3, 1
 * a new 3 lands at index 2, behind its equal. If none is older it goes to the end, as does a
 * project without updated_at.
 */
function insertLatestFirst<Item>(items: Item[], item: Item, timeOf: (item: Item) => string) {
  const place = items.findIndex((other) => timeOf(other) < timeOf(item));
  items.splice(place < 0 ? items.length : place, 0, item);
}
