import { expect, it } from 'vitest';
import type { Recording } from '../../foundation/records/recording';
import { transcriptFileName } from '../actions/MeetingExports';
import { meetingFacts } from './meetingFacts';
import { errorBanner, type MeetingProblems } from './problems';
import { meetingEndTime, meetingPanelCounts } from './shownValues';
import { workspaceErrorText } from './workspaceErrorText';

const recording: Recording = {
  id: 'm',
  project_id: 'p',
  name: 'Weekly',
  status: 'done',
  created_by: 'ana',
  created_at: '2024-03-05T14:00:00Z',
  transcript_count: 120,
};

it.each([
  [{}, 65, '2024-03-05T14:01:05.000Z'],
  [{}, 0, null],
  [{ status: 'uploading' }, 65, null],
  [{ ended_at: '2024-03-05T15:00:00Z' }, 65, '2024-03-05T15:00:00Z'],
] as const)('ends %j, %i s long, at %s', (fields, elapsedSeconds, expected) => {
  const meeting = { ...recording, ...fields };
  const facts = meetingFacts({
    recording: meeting,
    userId: 'ana',
    projectRole: null,
    live: { state: 'idle' },
    isLiveElsewhere: false,
  });
  expect(meetingEndTime(meeting, { facts, elapsedSeconds })).toBe(expected);
});

it.each([
  ['done', 120],
  ['uploading', 50],
] as const)('counts the rows of a meeting that is %s', (status, expected) => {
  const counts = meetingPanelCounts({
    recording: { ...recording, status },
    timeline: Array.from({ length: 50 }),
    important: [],
    notes: [],
    participants: [],
    speakers: [],
    documents: [],
  });
  expect(counts.transcript).toBe(expected);
});

it.each([
  ['Weekly sync: Q3/Q4', 'Weekly_sync__Q3_Q4'],
  ['   ', 'meeting'],
  ['???', '_'],
  ['é'.repeat(100), 'é'.repeat(80)],
])('names the file of %j', (name, expected) => {
  expect(transcriptFileName(name, new Date('2024-03-05T23:30:00Z'))).toBe(
    `${expected}_2024-03-05.txt`,
  );
});

it.each([
  ['RECORDING_ERROR:531', '531: No audio input device was found.'],
  ['RECORDING_ERROR:531 ', 'RECORDING_ERROR:531 '],
  ['NotAllowedError', 'Audio permission was denied. Allow the Velmio app'],
  ['Requested device not found', 'No audio input was found.'],
  ['SONIOX is away', 'Recording server is away'],
  ['', ''],
])('says %j as %j', (text, expected) => {
  expect(workspaceErrorText(text, 'en').startsWith(expected)).toBe(true);
});

const well = {
  load: null,
  action: null,
  recording,
  session: { error: null, isConnectionError: false },
};

it.each<[string, Partial<MeetingProblems>, string | undefined, string | null | undefined]>([
  ['all is well', {}, undefined, undefined],
  [
    'a request was refused',
    { action: 'Permission denied', recording: { ...recording, error_code: 533 } },
    'Permission denied',
    null,
  ],
  [
    'the microphone was gone',
    { recording: { ...recording, error_code: 533 } },
    '533: The selected',
    '/faq?topic=mic-errors&code=533',
  ],
  [
    'the server let nobody in',
    { session: { error: 'access denied', isConnectionError: true } },
    'access denied',
    null,
  ],
  [
    'an end was not confirmed',
    {
      session: {
        error: 'Recording finalization was not confirmed by the server.',
        isConnectionError: true,
      },
    },
    'The server has not confirmed that the meeting ended.',
    null,
  ],
  [
    'the line was lost',
    { session: { error: 'RECORDING_ERROR:501', isConnectionError: true } },
    '501: The connection',
    null,
  ],
])('tells when %s', (_case, problems, text, helpHref) => {
  const banner = errorBanner({ ...well, ...problems }, 'en');
  expect([banner?.text.slice(0, text?.length), banner?.helpHref]).toEqual([text, helpHref]);
});
