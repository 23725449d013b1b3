import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { fakeMeeting } from '../desk/fakeMeeting.fixture';
import type { MeetingDesk } from '../desk/MeetingDesk';

const backend = fakeBackend();

const heldRows = (desk: MeetingDesk) => {
  const { rows, hasMore } = desk.transcript.state.getSnapshot();
  return `${rows[0]?.sequence}–${rows.at(-1)?.sequence}${hasMore ? ' …' : ''}`;
};
const shows = (desk: MeetingDesk, expected: string) =>
  vi.waitFor(() => expect(heldRows(desk)).toBe(expected));

it.each([
  ['newest_last', ['0–49 …', '0–99 …', '0–119'], 'order=asc&after_sequence=99'],
  ['newest_first', ['70–119 …', '20–119 …', '0–119'], 'before_sequence=20'],
] as const)('comes by pages, %s', async (order, [first, second, third], lastPage) => {
  const meeting = fakeMeeting(backend);
  const desk = await meeting.open({ order });
  await shows(desk, first);
  await Promise.all([desk.transcript.loadMoreTranscript(), desk.transcript.loadMoreTranscript()]);
  expect(heldRows(desk)).toBe(second);
  await desk.transcript.loadMoreTranscript();
  await desk.transcript.loadMoreTranscript();
  expect(heldRows(desk)).toBe(third);
  const pages = meeting.seen(/\/page/);
  expect(pages).toHaveLength(3);
  expect(pages[2]).toContain(lastPage);
});

it('searches the meeting when asked to, and goes back to the pages that were read', async () => {
  const meeting = fakeMeeting(backend);
  const desk = await meeting.open();
  await shows(desk, '0–49 …');
  const { transcript, marks } = desk;
  await transcript.loadMoreTranscript();
  const asked = () => meeting.seen(/\/page/).length;
  const before = asked();

  transcript.changeSearch('Sentence 11');
  expect(transcript.filter.getSnapshot().query).toBe('');
  transcript.submitSearch();
  meeting.clock.pass(399);
  expect([asked(), transcript.state.getSnapshot().isSearching]).toEqual([before, true]);
  meeting.clock.pass(1);
  await shows(desk, '11–119');

  // The pages from before the search must show the star that one of its results was given.
  await marks.toggleImportant(desk.rows.visible.getSnapshot()[0]!);
  transcript.changeSearch('');
  transcript.leaveSearch();
  expect(heldRows(desk)).toBe('0–99 …');
  expect(desk.rows.timeline.getSnapshot()[11]).toMatchObject({ sequence: 11, is_important: true });
  expect(asked()).toBe(before + 1);
});

it('shows the answer to the latest question only', async () => {
  const meeting = fakeMeeting(backend);
  const desk = await meeting.open();
  await shows(desk, '0–49 …');
  const { transcript, marks } = desk;
  const releasePage = meeting.hold(/after_sequence/);
  const releaseSpeaker = meeting.hold(/speaker=Speaker.1/);
  const page = transcript.loadMoreTranscript();
  transcript.filterSpeaker('Speaker 1');
  await vi.waitFor(() => expect(meeting.seen(/speaker=/)).toHaveLength(1));
  transcript.filterSpeaker('Speaker 2');
  await shows(desk, '1–99 …');
  releasePage();
  releaseSpeaker();
  await page;
  // Once a later request has its answer, the held ones have theirs, too.
  await marks.loadImportant();
  expect(heldRows(desk)).toBe('1–99 …');
  await transcript.loadMoreTranscript();
  expect(heldRows(desk)).toBe('1–119');
  expect(transcript.state.getSnapshot().rows).toHaveLength(60);
});

it('says when a search failed, and keeps the rows', async () => {
  const meeting = fakeMeeting(backend);
  const desk = await meeting.open();
  await shows(desk, '0–49 …');
  meeting.refused = /speaker=/;
  desk.transcript.filterSpeaker('Speaker 1');
  await vi.waitFor(() => expect(desk.actionError.getSnapshot()).toBe('You may not do this.'));
  // No further page is offered: it would be one of the search that failed.
  expect(heldRows(desk)).toBe('0–49');
  desk.transcript.clearFilters();
  expect(heldRows(desk)).toBe('0–49 …');
});

it('begins anew at the other end, also when that took a second try', async () => {
  const meeting = fakeMeeting(backend);
  const desk = await meeting.open();
  await shows(desk, '0–49 …');
  desk.transcript.filterSpeaker('Speaker 1');
  await shows(desk, '0–98 …');
  meeting.refused = /page\?limit=50$/;
  desk.transcript.setOrder('newest_first');
  await vi.waitFor(() => expect(meeting.seen(/page\?limit=50$/)).toHaveLength(1));
  expect(desk.transcript.filter.getSnapshot()).toEqual({ query: '', speaker: 'all' });
  meeting.refused = null;
  await vi.waitFor(async () => {
    await desk.transcript.loadMoreTranscript();
    expect(heldRows(desk)).toBe('70–119 …');
  });
});

it('gives a star back that the server refused, and saves one given while it was said', async () => {
  const meeting = fakeMeeting(backend, 3);
  const desk = await meeting.open();
  await shows(desk, '0–2');
  const stars = () => desk.rows.timeline.getSnapshot().map((row) => Boolean(row.is_important));
  const [first] = desk.rows.timeline.getSnapshot();
  meeting.refused = /PATCH/;
  const refused = desk.marks.toggleImportant(first!);
  expect([stars(), desk.marks.saving.has(0)]).toEqual([[true, false, false], true]);
  await refused;
  expect([stars(), desk.actionError.getSnapshot()]).toEqual([
    [false, false, false],
    'You may not do this.',
  ]);

  meeting.refused = null;
  await desk.marks.toggleImportant({
    ...meeting.segments[1]!,
    id: 'live',
    sequence: -7,
    speaker: 'Somebody',
  });
  await vi.waitFor(() => expect(meeting.segments[1]).toMatchObject({ is_important: true }));
  await vi.waitFor(() => expect(desk.rows.important.getSnapshot()).toHaveLength(1));
  expect(meeting.seen(/PATCH/)).toHaveLength(2);
});

it('brings a row from a later page, or from behind a search, when it is to be shown', async () => {
  const meeting = fakeMeeting(backend);
  const desk = await meeting.open();
  await shows(desk, '0–49 …');
  desk.transcript.filterSpeaker('Speaker 1');
  await shows(desk, '0–98 …');
  await desk.transcript.bring(meeting.segments[1]!);
  expect(heldRows(desk), 'it was held').toBe('0–49 …');
  meeting.refused = /transcript-segments$/;
  await desk.transcript.bring(meeting.segments[110]!);
  expect([heldRows(desk), desk.actionError.getSnapshot()]).toEqual([
    '0–49 …',
    'You may not do this.',
  ]);
  meeting.refused = null;
  await desk.transcript.bring(meeting.segments[110]!);
  expect(heldRows(desk)).toBe('0–119');
});

it('keeps the rows that are being read when it is loaded anew', async () => {
  const meeting = fakeMeeting(backend);
  const desk = await meeting.open();
  await shows(desk, '0–49 …');
  desk.transcript.keepInView(() => 600);
  await desk.reloadMeetingDetail();
  expect(heldRows(desk)).toBe('0–119');
});
