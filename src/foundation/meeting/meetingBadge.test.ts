import { expect, it } from 'vitest';
import type { Recording } from '../records/recording';
import { formatMeetingDuration, meetingStatusBadge } from './meetingBadge';

type Facts = Partial<Recording> & Pick<Recording, 'status'>;
const live = { status: 'pending', live_provider: 'any' } as const;

it.each<[string, Facts, string]>([
  ['a live one whose owner is away', { ...live, live_owner_connected: false }, 'waiting'],
  ['a live one whose owner is there', { ...live, live_owner_connected: true }, 'inMeeting'],
  ['a live one that says nothing of its owner', live, 'inMeeting'],
  ['an uploaded one', { status: 'pending', audio_source_mode: 'file_upload' }, 'processing'],
  ['an uploaded one that failed', { status: 'error', audio_source_mode: 'file_upload' }, 'error'],
  ['a finished one that is worked on', { ...live, status: 'merging' }, 'processing'],
  ['a finished one', { ...live, status: 'done', live_owner_connected: false }, 'completed'],
])('shows %s', (_name, recording, key) => {
  const badge = meetingStatusBadge(recording);
  expect([badge.key, badge.spin]).toEqual([key, key === 'processing']);
});

it.each([
  [0, 'en', '0m'],
  [-5, 'ja', '0分'],
  [undefined, 'vi', '0 phút'],
  [59, 'en', '1m'],
  [3600, 'en', '1h 0m'],
  [3725, 'ja', '1時間 2分'],
  [7384, 'vi', '2 giờ 3 phút'],
])('writes %s seconds in %s as "%s"', (seconds, language, expected) => {
  expect(formatMeetingDuration(seconds, language)).toBe(expected);
});
