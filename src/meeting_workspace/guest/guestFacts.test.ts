import { expect, it } from 'vitest';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { type GuestFacts, hearMeeting, loseLine, nothingKnown } from './GuestFacts';
import { mergeRows } from './guestRows';
import type { SharedRecording } from './SharedRecording';

type Message = Record<string, unknown> & { type: string };

const recording = {
  recording_id: 'm',
  status: 'uploading',
  live_provider: 'soniox',
  live_owner_connected: true,
  duration_seconds: 40,
} as SharedRecording;

const following: GuestFacts = { ...nothingKnown, recording, liveSessionId: 'now' };

/** With `id: null`, as some recognisers send it, a sentence is known by its speaker and time. */
const said = (text: string, start: number, more: object = {}) => ({
  id: `s${start}`,
  speaker: 'An',
  text,
  start,
  end: start + 1,
  ...more,
});
const segment = (...sentence: Parameters<typeof said>): Message => ({
  type: 'segment',
  ...said(...sentence),
});
const ready = (...segments: object[]): Message => ({
  type: 'ready',
  live_session_id: 'now',
  segments: segments.map((one, sequence) => ({ ...one, sequence })),
});

const hear = (messages: readonly (Message | 'lost')[], facts = following) =>
  messages.reduce(
    (known, message) => (message === 'lost' ? loseLine(known) : hearMeeting(known, message).facts),
    facts,
  );

const textOf = ({ speaker, text, translation_text: translation }: TranscriptSegment) =>
  [speaker, text, translation].filter(Boolean).join(': ');

const ja = (text: string) => ({ translation_text: text, translation_language: 'ja-JP' });
const vi = (text: string) => ({ translation_text: text, translation_language: 'vi' });

it.each<[string, (Message | 'lost')[], string[]]>([
  [
    'a line that dropped twice',
    [
      ready(said('One', 1)),
      segment('Two', 2),
      'lost',
      ready(said('One', 1), said('Two', 2), said('Three', 3)),
      segment('Four', 4),
      'lost',
      ready(said('One', 1), said('Two', 2), said('Three', 3), said('Four', 4)),
    ],
    ['An: One', 'An: Two', 'An: Three', 'An: Four'],
  ],
  [
    'a sentence that was corrected while nobody listened',
    [segment('Too', 2), segment('Late', 3), 'lost', ready(said('Two', 2))],
    ['An: Two', 'An: Late'],
  ],
  [
    'a stored sentence that is corrected now',
    [ready(said('Too', 2), said('Three', 3)), segment('Two', 2)],
    ['An: Two', 'An: Three'],
  ],
  [
    'a heard translation that the server did not keep',
    [segment('Two', 2, ja('二')), 'lost', ready(said('Two', 2, { speaker: 'Minh' }))],
    ['Minh: Two: 二'],
  ],
  [
    'a repetition without the translation',
    [ready(said('Two', 2, ja('二'))), segment('Two', 2)],
    ['An: Two: 二'],
  ],
  [
    'a repetition in a language that the guest does not read',
    [ready(said('Two', 2, ja('二'))), segment('Two', 2, vi('Hai'))],
    ['An: Two: 二'],
  ],
  [
    'two speakers at the same moment, without ids',
    [segment('Yes', 2, { id: null }), segment('No', 2, { id: null, speaker: 'Minh', end: 4 })],
    ['An: Yes', 'Minh: No'],
  ],
])('shows each sentence once: %s', (_name, messages, expected) => {
  const { storedRows, liveRows } = hear(messages);
  expect(mergeRows(storedRows, liveRows, 'ja').map(textOf)).toEqual(expected);
});

const unheard: [string, Message][] = [
  ['of another meeting', { ...segment('Two', 2), recording_id: 'other' }],
  ['of a session that is over', { ...segment('Two', 2), live_session_id: 'before' }],
  ['of an old line', { type: 'owner_connection', live_session_id: 'before' }],
  ['of an unnamed line', { type: 'owner_connection', live_owner_connected: false }],
  ['of a stranger', { type: 'participant_updated', participant: { id: 'x', status: 'pending' } }],
];
it.each(unheard)('ignores news %s', (_name, message) => {
  expect(hearMeeting(following, message)).toEqual({ facts: following, effects: [] });
});

it('ends with the meeting, and keeps the time when no duration comes', () => {
  const participants = [{ id: 'a', status: 'accepted', connected: true }];
  const known = hear([
    { ...ready(), participants },
    { type: 'partial_segment', text: 'And' },
  ]);
  const over = { type: 'done', status: 'error', error_code: 512, duration: null };
  expect(hear([over], known)).toMatchObject({
    partials: [],
    participants: [{ connected: false }],
    recording: { status: 'error', error_code: 512, duration_seconds: 40 },
  });
});
