import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { heldMeeting } from './heldMeeting.fixture';
import { countNewTranscriptSegments, summaryLanguageCode } from './summaryRules';

const backend = fakeBackend();

it.each([
  [45, 41, 3],
  [45, null, 45],
  [10, 41, 0],
])('%i rows with a summary up to %s leave %i', (rows, covered, expected) => {
  const { meeting } = heldMeeting(backend);
  const blank = { ...meeting.makeSegments(1)[0]!, text: ' ' };
  const partial = { ...meeting.makeSegments(1)[0]!, is_final: false };
  const said = [...meeting.makeSegments(rows), blank, partial];
  expect(countNewTranscriptSegments(said, covered)).toBe(expected);
});

it.each([
  ['en-US', 'en'],
  ['ui', 'ja'],
  ['auto', 'ja'],
  [' VI ', 'vi'],
])('writes for "%s" in %s', (choice, expected) => {
  expect(summaryLanguageCode(choice, 'ja')).toBe(expected);
});

it.each([
  ['right', '2024-03-05T14:00:00Z'],
  ['ten minutes slow', '2024-03-05T13:50:00Z'],
  ['a year slow', '2023-03-05T14:00:00Z'],
])('sums a running meeting up every three minutes by a clock that is %s', async (_name, now) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) });
  const held = heldMeeting(backend);
  const fields = { last_summary_at: '2024-03-05T14:00:00Z', meeting_summary: 'Before' };
  const desk = await held.begin({ fields });
  const { summaries, record } = desk;
  const pass = async (seconds: number) => {
    vi.setSystemTime(Date.now() + seconds * 1000);
    held.clock.pass(seconds * 1000);
    await new Promise((resolve) => setTimeout(resolve, 10));
    await vi.waitFor(() => expect(summaries.isGenerating.getSnapshot()).toBe(false));
    return held.meeting.seen(/generate/).length;
  };
  held.say(29);
  expect(await pass(179)).toBe(0);
  held.say(1, 29);
  expect(await pass(0)).toBe(0);
  expect(await pass(1)).toBe(1);
  // The server has answered that there is nothing to add.
  expect(record.getSnapshot()?.meeting_summary).toBe('Before');
  expect(held.received('summary_updated')).toEqual([]);

  held.meeting.summary = {
    text: 'After',
    language: 'en',
    generated: true,
    cursor_sequence: 29,
    updated_at: '2024-03-05T14:03:12Z',
  };
  expect(await pass(11)).toBe(1);
  expect(await pass(1)).toBe(2);
  expect(held.meeting.seen(/generate/)[1]).toBe('POST /summary/generate?language=en');
  expect(record.getSnapshot()).toMatchObject({
    meeting_summary: 'After',
    meeting_summary_cursor_sequence: 29,
  });
  expect(held.received('summary_updated')).toEqual([
    { type: 'summary_updated', text: 'After', language: 'en', updated_at: '2024-03-05T14:03:12Z' },
  ]);
  expect(await pass(100)).toBe(2);

  held.meeting.recording = { ...held.meeting.recording, meeting_summary: 'After' };
  held.say(1, 30);
  await summaries.setAutoSummaryEnabled(false);
  expect(await pass(600)).toBe(2);
  await summaries.generateMeetingSummary();
  expect(held.meeting.seen(/generate/)[2]).toContain('manual=true');
  // The room has this summary already, and is not told again.
  expect(held.received('summary_updated')).toHaveLength(1);
  vi.useRealTimers();
});
