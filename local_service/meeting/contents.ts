import type { Meeting, MeetingContents } from '../records.ts';
import { plantContents } from '../seed/meetings/plantMeeting.ts';
import type { World } from '../world.ts';
import { isFileInWork, readFile } from './fileWork.ts';

/** What is kept with a meeting. That of a seeded one is made when it is first asked for: most never are. */
export function contentsOf(world: World, meeting: Meeting): MeetingContents {
  const known = world.meetingContents.get(meeting.id);
  if (known) return known;
  const contents = plantContents(meeting, world.people);
  world.meetingContents.set(meeting.id, contents);
  if (isFileInWork(meeting)) readFile(world, meeting);
  return contents;
}

export const emptyContents = (): MeetingContents => ({
  segments: [],
  notes: [],
  documents: [],
  participants: [],
});
