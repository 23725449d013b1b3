/*
 * Turns meeting seeds into records and supplies what belongs to a meeting: segments, notes,
 * documents and participants. plantMeetings makes the records for the project's list, while
 * plantContents starts from such a record and looks its seed up by id; a finished meeting without
 * a seed gets the small talk as its lines. For seeded meetings both take their timing from
 * timeLines, so the duration, the end and the segments agree. Z is added to created_at before
 * parsing, so that it is read as UTC and not as local time.
 */
import { memberIn } from '../../meeting/participant.ts';
import { languageOf } from '../../project/languageOf.ts';
import type { Meeting, MeetingContents, Person } from '../../records.ts';
import { daysAgo, serverTime } from '../../serverTime.ts';
import { script } from '../../speech/script.ts';
import { harbourMeetings } from './harbourMeetings.ts';
import type { MeetingSeed } from './MeetingSeed.ts';
import type { Line } from './rehearsalTalk.ts';
import { timeLines } from './timeLines.ts';
import { colleaguesLines } from './yardWalk.ts';

/** The records of these meetings, for the list of their project. */
export const plantMeetings = (seeds: MeetingSeed[], projectId: string): Meeting[] =>
  seeds.map(({ id, name, by, day, fields = {}, lines = [] }) => {
    const isOver = !fields.status || fields.status === 'error';
    const seconds = Math.ceil(timeLines(lines).at(-1)?.end ?? 0);
    // Days count backwards, so the length is taken off: a meeting from day 2 that lasts 864
    // seconds ended at 2 - 0.01 = 1.99. Without lines the length is 0 and it ends as it began.
    const endedAt = isOver ? daysAgo(day - seconds / 86_400) : null;
    return {
      id,
      project_id: projectId,
      name,
      status: 'done',
      created_by: by,
      created_at: daysAgo(day),
      ended_at: endedAt,
      duration_seconds: isOver ? seconds : null,
      audio_source_mode: 'input_only',
      live_provider: 'soniox',
      live_owner_connected: null,
      ...(fields.meeting_summary && {
        meeting_summary_language: 'en',
        meeting_summary_cursor_sequence: lines.length - 1,
        last_summary_at: endedAt,
      }),
      ...fields,
    };
  });

/** What every meeting of the sample projects holds that has no story of its own. */
const smallTalk = script.map(({ en, ja }, index): Line => [(index % 2) + 1, en, ja]);

/** What is said in a seeded meeting. */
export const linesOf = ({ id }: Meeting) => {
  // A seed without lines gives an empty list, not the small talk, which is for meetings without a
  // seed.
  const seed = harbourMeetings.find((candidate) => candidate.id === id);
  return seed ? (seed.lines ?? []) : smallTalk;
};

export function plantContents(meeting: Meeting, people: Person[]): MeetingContents {
  const seed = harbourMeetings.find(({ id }) => id === meeting.id);
  const { notes = [], documents = [], stars = [] } = seed ?? {};
  const isRunning = meeting.status === 'uploading';
  const isOver = meeting.status === 'done' || meeting.status === 'error';
  // The people are filtered by this list, so participants keep the order of people, and an id
  // unknown there is dropped.
  const present = [meeting.created_by, ...(seed?.people ?? [])];
  const startedAt = Date.parse(`${meeting.created_at}Z`);
  // An uploading meeting gets the first 40 of colleaguesLines, one that is done or failed gets its
  // own lines, and one in another state gets none. A note without seconds is dated by the
  // duration, or by the start if that is null too.
  return {
    segments: isRunning
      ? writeDown(meeting, colleaguesLines.slice(0, 40))
      : writeDown(meeting, isOver ? linesOf(meeting) : [], stars),
    notes: notes.map(([by, seconds, content], index) => ({
      id: `${meeting.id}-note-${index + 1}`,
      content,
      elapsed_seconds: seconds,
      author_name: people.find(({ id }) => id === by)?.name ?? null,
      created_by: by,
      created_at: serverTime(startedAt + (seconds ?? meeting.duration_seconds ?? 0) * 1000),
    })),
    documents: documents.map(([name, isSummarized, source = 'project_document'], index) => ({
      id: `${meeting.id}-document-${index + 1}`,
      name,
      source_type: source,
      ai_summarized: isSummarized,
    })),
    participants: people
      .filter(({ id }) => present.includes(id))
      .map((person) => ({
        ...memberIn(meeting, person),
        last_seen_at: meeting.ended_at,
      })),
  };
}

export function writeDown(
  { id, project_id: projectId, created_at: createdAt }: Meeting,
  lines: readonly Line[],
  stars: readonly number[] = [],
): MeetingContents['segments'] {
  const startedAt = Date.parse(`${createdAt}Z`);
  // The sequence counts from 0, and stars refer to it. A segment's created_at is taken from the
  // end of its line: one that ends at 12.5 seconds is dated 12,500 milliseconds after the start.
  return timeLines(lines).map(({ line: [speaker, text, translation], start, end }, sequence) => ({
    id: `${id}-${sequence}`,
    sequence,
    recording_id: id,
    project_id: projectId,
    speaker: `Speaker ${speaker}`,
    start,
    end,
    text,
    translation_text: translation,
    translation_language: translation && languageOf(translation),
    translation_is_final: true,
    is_final: true,
    is_important: stars.includes(sequence),
    created_at: serverTime(startedAt + end * 1000),
  }));
}
