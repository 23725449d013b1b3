/*
 * Checks how meetings become list rows and how the search picks them. `meeting` builds a finished
 * recording of 2700 seconds, shown as 45 minutes, and each case overrides only the fields it is
 * about.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { Recording } from '../../foundation/records/recording';
import { findMeetings, meetingEntries } from './meetingEntries';

afterEach(() => vi.unstubAllEnvs());

const meeting = (fields: Partial<Recording>): Recording => ({
  id: 'm',
  project_id: 'p',
  name: 'Weekly',
  status: 'done',
  created_by: 'u',
  created_at: '2025-03-04T23:30:00',
  duration_seconds: 2700,
  ...fields,
});

it('puts meetings under the days of this device', () => {
  // Fixes the zone so that days come out alike on every machine. The first meeting's 23:30,
  // written without a zone, counts as UTC and shows as 08:30 on 5 March; 14:59Z on the 4th is
  // 23:59 that same day in Tokyo.
  vi.stubEnv('TZ', 'Asia/Tokyo');
  const meetings = [
    meeting({
      live_provider: 'x',
      status: 'pending',
      live_owner_connected: false,
      duration_seconds: 0,
    }),
    meeting({ created_at: '2025-03-04T14:59:00Z' }),
    meeting({ created_at: '2025-03-03T14:59:00Z' }),
  ];
  const today = new Date('2025-03-05T09:00:00+09:00');
  const [first, ...others] = meetingEntries(meetings, { language: 'ja', today });
  expect(first).toEqual({
    id: 'm',
    name: 'Weekly',
    status: 'waiting',
    statusLabel: '待機中',
    groupLabel: '今日',
    timeLabel: '08:30',
    durationLabel: '',
  });
  expect(others.map(({ groupLabel, durationLabel }) => [groupLabel, durationLabel])).toEqual([
    ['昨日', '45分'],
    ['2025年3月3日', '45分'],
  ]);
});

it.each([
  [' WEEK ', true],
  ['stt-v3', true],
  ['ly stt', true],
  ['other', false],
])('finds "%s" in the name and the model: %s', (search, isFound) => {
  // The model hides the provider, so `other` finds nothing; `ly stt` matches across the space
  // between name and model.
  const meetings = [meeting({ model_name: 'STT-v3 ', live_provider: 'other' })];
  expect(findMeetings(meetings, search)).toHaveLength(isFound ? 1 : 0);
});
