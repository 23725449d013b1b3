import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { readWish, requestStop } from '../../meeting_capture/setup/meetingSetupStore';
import { heldMeeting } from './heldMeeting.fixture';

const backend = fakeBackend();
const done = { type: 'done', recording_id: 'm', status: 'done' };

it('loses neither note, stars nor summary when the end is long in coming', async () => {
  const held = heldMeeting(backend);
  const onComplete = vi.fn<(recordingId: string) => void>();
  const desk = await held.begin({ handlers: { onComplete } });
  const { ending, facts, actionError } = desk;
  const confirm = async (note: string) => {
    ending.note.set(note);
    await ending.confirmEndMeeting();
    expect([ending.dialog.getSnapshot(), facts.getSnapshot().canStop]).toEqual(['ending', false]);
    held.clock.pass(30_000);
    expect(actionError.getSnapshot()).toMatchObject({ en: expect.stringMatching(/not confirmed/) });
  };
  held.say(60);
  await desk.marks.toggleImportant(desk.rows.timeline.getSnapshot()[2]!);

  ending.openEndMeetingDialog();
  await confirm(' ');
  await confirm('We agreed');
  await confirm('We agreed on Friday');
  expect(held.meeting.seen(/(POST|PATCH) .notes/)).toEqual([
    'POST /notes {"content":"We agreed","elapsed_seconds":null}',
    'PATCH /notes/n0 {"content":"We agreed on Friday"}',
  ]);
  ending.closeEndMeetingDialog();
  expect(facts.getSnapshot().controls.phoneDock).toEqual(['note', 'share', 'stop']);

  const releaseSummary = held.meeting.hold(/summary/);
  held.meeting.segments = held.meeting.makeSegments(60);
  held.line().say(done);
  expect(onComplete).toHaveBeenCalledExactlyOnceWith('m');
  desk.dispose();

  const { meeting } = held;
  meeting.recording = { ...meeting.recording, status: 'done' };
  const next = await meeting.open({ order: 'newest_first' });
  expect(next.conversation).toBe(desk.conversation);
  await vi.waitFor(() => expect(next.rows.important.getSnapshot()).toHaveLength(1));
  expect(next.rows.important.getSnapshot()[0]).toMatchObject({ sequence: 2 });
  expect(next.summaries.isGenerating.getSnapshot()).toBe(true);
  meeting.recording = { ...meeting.recording, meeting_summary: '## Friday' };
  releaseSummary();
  await vi.waitFor(() => expect(next.record.getSnapshot()?.meeting_summary).toBe('## Friday'));
  expect(meeting.seen(/summary/)).toHaveLength(1);
});

it('sets no star for the next user when its words are stored late', async () => {
  const { meeting, clock, ...held } = heldMeeting(backend);
  const { marks, rows, dispose } = await held.begin();
  held.say(1);
  await marks.toggleImportant(rows.timeline.getSnapshot()[0]!);
  const triesAgain = vi.spyOn(clock, 'after');
  held.line().say(done);
  dispose();
  await vi.waitFor(() => expect(triesAgain).toHaveBeenLastCalledWith(2000, expect.anything()));
  meeting.segments = meeting.makeSegments(1);
  localStorage.setItem('velmio_user', JSON.stringify({ id: 'bob' }));
  clock.pass(2000);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(meeting.seen(/PATCH .transcript/)).toEqual([]);
});

it.each([
  [
    'the answer of a server that cannot end it',
    { type: 'error', message: 'Try later.' },
    'Try later.',
  ],
  ['a refused note', null, 'You may not do this.'],
])('keeps the dialog open with %s', async (_name, answer, expected) => {
  const held = heldMeeting(backend);
  const { ending, actionError } = await held.begin();
  if (!answer) held.meeting.refused = /notes/;
  ending.openEndMeetingDialog();
  ending.note.set('We agreed');
  await ending.confirmEndMeeting();
  if (answer) held.line().say(answer);
  const error = actionError.getSnapshot();
  expect([ending.dialog.getSnapshot(), ending.note.getSnapshot()]).toEqual(['open', 'We agreed']);
  expect(typeof error === 'string' ? error : error?.en).toBe(expected);
  expect(held.received('stop')).toHaveLength(answer ? 1 : 0);
});

it('keeps a note that is being saved, or still written, when the meeting falls silent', async () => {
  const held = heldMeeting(backend);
  const { ending, isLoading } = await held.begin();
  await vi.waitFor(() => expect(isLoading.getSnapshot()).toBe(false));
  const fallSilent = () =>
    held.line().say({ ...done, auto_finalized_reason: 'transcript_inactivity' });
  const release = held.meeting.hold(/POST/);
  ending.openEndMeetingDialog();
  ending.note.set('We agreed');
  const confirmed = ending.confirmEndMeeting();
  fallSilent();
  release();
  await confirmed;
  expect(held.received('stop')).toEqual([]);

  const continued = ending.continuePausedMeeting();
  await vi.waitFor(() => expect(held.lines).toHaveLength(2));
  held.line().accept({ recording_id: 'm' });
  await continued;
  ending.openEndMeetingDialog();
  ending.note.set('We agreed on');
  fallSilent();
  expect(ending.dialog.getSnapshot()).toBe('closed');
  await vi.waitFor(() => expect(held.meeting.notes).toHaveLength(2));
});

it('lets a meeting that fell silent go on, or end', async () => {
  const held = heldMeeting(backend);
  const onComplete = vi.fn<(recordingId: string) => void>();
  const { ending, record, facts, elapsedSeconds } = await held.begin({
    handlers: { onComplete },
    ready: { duration: 125 },
  });
  const fallSilent = () =>
    held.line().say({ ...done, auto_finalized_reason: 'transcript_inactivity' });
  fallSilent();
  expect(ending.pausedDialog.getSnapshot()).toBe('open');
  expect([record.getSnapshot()?.status, elapsedSeconds.getSnapshot()]).toEqual(['done', 125]);
  const continued = ending.continuePausedMeeting();
  await vi.waitFor(() => expect(held.lines).toHaveLength(2));
  held.line().accept({ recording_id: 'm' });
  await continued;
  expect([ending.pausedDialog.getSnapshot(), facts.getSnapshot().canPauseAndStop]).toEqual([
    'closed',
    true,
  ]);
  expect(onComplete).not.toHaveBeenCalled();
  fallSilent();
  ending.endPausedMeeting();
  expect(onComplete).toHaveBeenCalledExactlyOnceWith('m');
});

it('leaves to the next screen what was not saved when the meeting ended by itself', async () => {
  const held = heldMeeting(backend);
  const desk = await held.begin();
  const release = held.meeting.hold(/POST/);
  held.meeting.refused = /POST/;
  desk.notes.draft.set('Ask for');
  desk.ending.openEndMeetingDialog();
  desk.ending.note.set('We agreed');
  held.line().say(done);
  desk.dispose();

  held.meeting.recording = { ...held.meeting.recording, status: 'done' };
  const { notes, actionError } = await held.meeting.open();
  release();
  await vi.waitFor(() => expect(notes.draft.getSnapshot()).toBe('We agreed\nAsk for'));
  expect(actionError.getSnapshot()).toBe('You may not do this.');
  notes.openNoteEditor();
  expect(notes.editor.getSnapshot()?.text.getSnapshot()).toBe('We agreed\nAsk for');
});

it('leaves to the next screen a note that the end has cut off, though Enter was pressed twice', async () => {
  const held = heldMeeting(backend);
  const desk = await held.begin();
  await vi.waitFor(() => expect(desk.isLoading.getSnapshot()).toBe(false));
  desk.notes.draft.set('Ask for the crane');
  void desk.notes.addMeetingNote();
  void desk.notes.addMeetingNote();
  const release = held.meeting.hold(/GET .notes/, 1);
  held.line().say(done);
  desk.dispose();

  held.meeting.recording = { ...held.meeting.recording, status: 'done' };
  const { notes } = await held.meeting.open();
  release();
  await vi.waitFor(() => expect(notes.draft.getSnapshot()).toBe('Ask for the crane'));
});

it('makes up for an end that a reload has cut off, without a microphone', async () => {
  const held = heldMeeting(backend);
  held.microphone.refusal = new DOMException('', 'NotAllowedError');
  requestStop('m');
  const onComplete = vi.fn<(recordingId: string) => void>();
  const { ending, live, record } = await held.open({ handlers: { onComplete } });
  await vi.waitFor(() => expect(held.lines).toHaveLength(1));
  expect([ending.dialog.getSnapshot(), live.getSnapshot().state]).toEqual(['ending', 'finalizing']);
  held.line().accept({ recording_id: 'm' });
  await vi.waitFor(() => expect(held.received('stop')).toHaveLength(1));
  // The next connection has to send the end once more.
  held.line().drop();
  held.clock.pass(500);
  await vi.waitFor(() => expect(held.lines).toHaveLength(2));
  held.line().accept({ recording_id: 'm' });
  await vi.waitFor(() => expect(held.received('stop')).toHaveLength(1));
  held.line().say(done);
  expect(onComplete).toHaveBeenCalledExactlyOnceWith('m');
  expect(readWish('m')).toBe('end');
  record.take({ ...record.getSnapshot()!, status: 'done' });
  expect(readWish('m')).toBe('run');
});
