/*
 * Moves a meeting made from a file through its stages on the world's work clock. readFile starts
 * two waits side by side, and each checks isFileInWork again when it is over, so a meeting
 * finished or failed meanwhile is left alone.
 */
import type { Meeting } from '../records.ts';
import { linesOf, writeDown } from '../seed/meetings/plantMeeting.ts';
import { serverTime } from '../serverTime.ts';
import type { World } from '../world.ts';

const transcribingBeginsMs = 4000;
const allTakesMs = 10_000;

export const isFileInWork = ({ status, audio_source_mode: source }: Meeting) =>
  source === 'file_upload' && status !== 'done' && status !== 'error';

/** Reads the file of a meeting, from when somebody first looks at it, so that they see it happen. */
export function readFile(world: World, meeting: Meeting): void {
  void world.work.wait(transcribingBeginsMs).then(() => {
    if (isFileInWork(meeting)) meeting.status = 'transcribing';
  });
  void world.work.wait(allTakesMs).then(() => {
    if (isFileInWork(meeting)) finishFile(world, meeting);
  });
}

export function finishFile(world: World, meeting: Meeting): void {
  const segments = writeDown(meeting, linesOf(meeting));
  // Without stored contents the segments land in a throwaway object and are lost, so contentsOf
  // has to come first.
  Object.assign(world.meetingContents.get(meeting.id) ?? {}, { segments });
  Object.assign(meeting, {
    status: 'done',
    ended_at: serverTime(),
    duration_seconds: Math.ceil(segments.at(-1)?.end ?? 0),
  });
}
