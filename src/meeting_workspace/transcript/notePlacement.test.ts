import { expect, it } from 'vitest';
import { type KnownSpan, placeNotesOnTimeline, sortNotesByElapsed } from './notePlacement';

const note = (elapsed_seconds: number | null, created_at = '') => ({
  id: `${elapsed_seconds} ${created_at}`.trim(),
  content: '',
  created_by: 'ana',
  elapsed_seconds,
  created_at,
});
const row = (sequence: number, start: number, end: number) => ({
  sequence,
  start,
  end,
  recording_id: 'm',
  project_id: 'p',
  speaker: '',
  text: '',
});
const rows = [row(0, 10, 12), row(1, 13, 14)];

it.each<[string, number, KnownSpan | undefined, string]>([
  ['at the end of a row', 12, undefined, 'after seq-0'],
  ['between two rows', 12.5, undefined, 'before seq-1'],
  ['before the first word', -3, undefined, 'before seq-0'],
  ['after the last row', 20, undefined, 'after seq-1'],
  ['while somebody speaks', 12.5, { from: 0, until: 12.2 }, 'nowhere'],
  ['before what has been loaded', 5, { from: 10, until: Infinity }, 'nowhere'],
  ['within a row that was found', 11, { from: Infinity, until: 0 }, 'after seq-0'],
])('puts a note taken %s', (_when, seconds, known, expected) => {
  const { rows: placed } = placeNotesOnTimeline(rows, [note(seconds)], known);
  const places = [...placed].map(
    ([key, { before }]) => `${before.length ? 'before' : 'after'} ${key}`,
  );
  expect(places.join() || 'nowhere').toBe(expected);
});

it('lets notes stand alone until something has been said, but never those that sum up', () => {
  const { standalone } = placeNotesOnTimeline([], [note(null), note(5), note(3)]);
  expect(standalone.map(({ id }) => id)).toEqual(['3', '5']);
});

it('sorts by time in the meeting, the same moment by when it was written', () => {
  const notes = [note(null, 'a'), note(5.0004, 'a'), note(5, 'b'), note(2, 'c')];
  expect(sortNotesByElapsed(notes).map(({ id }) => id)).toEqual([
    '2 c',
    '5.0004 a',
    '5 b',
    'null a',
  ]);
});
