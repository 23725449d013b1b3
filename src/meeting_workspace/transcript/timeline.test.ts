import { expect, it } from 'vitest';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { LiveSegment } from '../../meeting_capture/liveSegment';
import {
  buildMeetingTimeline,
  filterRows,
  mergeLiveSegments,
  settledRows,
  showStars,
} from './timeline';

type Said = readonly [text: string, start: number, end: number, speaker?: string];

const stored = ([text, start, end, speaker = 'Speaker 1']: Said, sequence: number) =>
  ({
    id: `s${sequence}`,
    sequence,
    text,
    start,
    end,
    speaker,
    recording_id: 'm',
    project_id: 'p',
  }) satisfies TranscriptSegment;
const heard = ([text, start, end, speaker = 'Speaker 1']: Said): LiveSegment => ({
  id: `live-${start}-${speaker}`,
  text,
  start,
  end,
  speaker,
  isFinal: true,
  translationIsFinal: true,
});

const noStars = { spoken: new Set<string>(), stored: new Map<number, boolean>() };
const about = { recordingId: 'm', projectId: 'p', stars: noStars, shownLive: new Set<string>() };
const show = (rows: readonly TranscriptSegment[]) =>
  rows.map(({ sequence, speaker, text }) => `${sequence} ${speaker}: ${text}`);

it.each<[string, Said[], Said[], string[]]>([
  [
    'shows a stored piece once',
    [['Yes.', 1, 2]],
    [
      [' Yes. ', 1.04, 2],
      ['No.', 3, 4],
    ],
    ['0 Speaker 1: Yes.', '-1 Speaker 1: No.'],
  ],
  [
    'keeps one that ended at another moment',
    [['Yes.', 1, 2]],
    [['Yes.', 1, 2.06]],
    ['0 Speaker 1: Yes.', '-1 Speaker 1: Yes.'],
  ],
  ['takes over who spoke', [['Yes.', 1, 2]], [['Yes.', 1, 2, 'Speaker 2']], ['0 Speaker 2: Yes.']],
  [
    'keeps two who say the same together',
    [['Yes.', 1, 2, 'Speaker 2']],
    [
      ['Yes.', 1, 2, 'Speaker 1'],
      ['Yes.', 1, 2, 'Speaker 2'],
    ],
    ['0 Speaker 2: Yes.', '-1 Speaker 1: Yes.'],
  ],
])('%s', (_rule, rows, pieces, expected) => {
  const segments = pieces.map(heard);
  expect(show(settledRows(rows.map(stored), { segments, isCut: false }, about))).toEqual(expected);
});

it('joins what one speaker says without a pause, after dropping what is stored', () => {
  const pieces = [
    ['We', 10, 12],
    ['agree', 13.4, 15],
    ['fully', 16.5, 17],
    ['No', 17.1, 18, 'Speaker 2'],
  ] as const;
  const said = pieces.map(heard);
  expect(mergeLiveSegments(said).map(({ text, start, end }) => [text, start, end])).toEqual([
    ['We agree', 10, 15],
    ['fully', 16.5, 17],
    ['No', 17.1, 18],
  ]);
  const rows = settledRows([stored(pieces[0], 0)], { segments: said, isCut: true }, about);
  expect(rows.map(({ text }) => text)).toEqual(['We', 'agree', 'fully', 'No']);
});

it('keeps the row of whatever did not change', () => {
  const rows = [stored(['One', 1, 2], 0), stored(['Two', 3, 4], 1)];
  const segments = [heard(['Two', 3, 4, 'Speaker 2']), heard(['Three', 5, 6])];
  const partial = { ...heard(['Fo', 7, 8]), isFinal: false };
  const build = (pieces: readonly LiveSegment[], speaking: readonly LiveSegment[]) =>
    buildMeetingTimeline(
      settledRows(
        showStars(rows, { ...noStars, stored: new Map([[0, true]]) }),
        { segments: pieces, isCut: false },
        about,
      ),
      pieces,
      speaking,
      about,
    );
  const before = build(segments, [partial]);
  const after = build([...segments, heard(['Four', 7, 8])], []);
  expect(before.map(({ text, is_important }) => [text, is_important])).toEqual([
    ['One', true],
    ['Two', undefined],
    ['Three', false],
    ['Fo', false],
  ]);
  expect(after.slice(0, 3).every((row, index) => row === before[index])).toBe(true);
});

it.each([
  [{ query: ' SPEAKER 2 ', speaker: 'all' }, ['Hai']],
  [{ query: 'vâng', speaker: 'all' }, ['Yes']],
  [{ query: '', speaker: 'Speaker' }, ['Yes']],
  [{ query: 'hai', speaker: 'Speaker' }, []],
])('finds by %j', (filter, expected) => {
  const rows = [
    { ...stored(['Yes', 1, 2, ' '], 0), translation_text: 'Vâng' },
    stored(['Hai', 3, 4, 'Speaker 2'], 1),
  ];
  expect(filterRows(rows, filter).map(({ text }) => text)).toEqual(expected);
});
