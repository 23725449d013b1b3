import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { unanswered } from '../../foundation/api/unanswered.fixture';
import { fakeMeeting } from './fakeMeeting.fixture';

const backend = fakeBackend();

it('loads everything once, and waits for the record to know how', async () => {
  const meeting = fakeMeeting(backend, 3);
  const isDone = (desk: Awaited<ReturnType<typeof meeting.open>>) =>
    vi.waitFor(() => expect(desk.isLoading.getSnapshot()).toBe(false));
  await isDone(await meeting.open({ initialRecording: null }));
  const all = [
    'GET',
    'GET /documents',
    'GET /notes',
    'GET /participants',
    'GET /transcript-segments/important',
    'GET /transcript-segments/page?limit=50&order=asc',
    'GET /transcript-segments/speakers',
    'GET /api/v1/projects/p',
  ].toSorted();
  // The screen doesn't wait for all of its requests, so some may come a little later.
  await vi.waitFor(() => expect(meeting.seen().toSorted()).toEqual(all));

  backend.seen.length = 0;
  await isDone(await meeting.open());
  expect(meeting.seen(/^GET$/)).toEqual([]);
});

it('loads a meeting that has ended once more, by pages', async () => {
  const meeting = fakeMeeting(backend, 60);
  const ended = meeting.recording;
  meeting.recording = { ...ended, status: 'uploading' };
  const desk = await meeting.open();
  await vi.waitFor(() => expect(desk.rows.timeline.getSnapshot()).toHaveLength(60));
  desk.transcript.changeSearch('Sentence 7');
  expect(desk.rows.visible.getSnapshot()).toHaveLength(1);
  desk.transcript.clearSearch();
  meeting.recording = ended;
  await desk.reloadMeetingDetail();
  expect(desk.rows.timeline.getSnapshot()).toHaveLength(50);
  expect(meeting.seen(/transcript-segments(\/page|$)/)).toHaveLength(2);
});

it('follows a file until it has been read, and then loads what came of it', async () => {
  const meeting = fakeMeeting(backend, 0);
  const done = meeting.recording;
  meeting.recording = { ...done, audio_source_mode: 'file_upload', status: 'transcribing' };
  const desk = await meeting.open();
  await vi.waitFor(() => expect(desk.isLoading.getSnapshot()).toBe(false));
  const asked = () => meeting.seen(/^GET$/).length;
  meeting.clock.pass(3000);
  await vi.waitFor(() => expect(asked()).toBe(1));
  expect(meeting.seen(/notes/)).toHaveLength(1);

  meeting.recording = { ...done, audio_source_mode: 'file_upload' };
  meeting.notes = [{ id: 'n', content: 'Good', created_by: 'ana', created_at: '' }];
  meeting.clock.pass(3000);
  await vi.waitFor(() => expect(desk.notes.notes.getSnapshot()).toHaveLength(1));
  expect(desk.facts.getSnapshot()).toMatchObject({ isFinished: true, canDownload: true });
  meeting.clock.pass(30_000);
  expect(asked()).toBe(2);
});

it('loses no name when two speakers are renamed while the record is read', async () => {
  const meeting = fakeMeeting(backend, 3);
  const desk = await meeting.open();
  const { speakers } = desk;
  await vi.waitFor(() => expect(speakers.speakers.getSnapshot()).toHaveLength(2));
  const names = () => speakers.speakers.getSnapshot().map(({ name }) => name);
  const releaseRecord = meeting.hold(/^GET$/, 1);
  const releaseNames = meeting.hold(/speaker-labels/);
  const reload = desk.reloadMeetingDetail();
  const renames = [
    speakers.renameSpeaker('Speaker 1', ' Ana '),
    speakers.renameSpeaker('Speaker 2', 'Bob'),
  ];
  expect(names()).toEqual(['Ana', 'Bob']);
  await vi.waitFor(() => expect(meeting.seen(/labels/)).toHaveLength(1));
  releaseNames();
  await Promise.all(renames);
  releaseRecord();
  await reload;
  expect(names()).toEqual(['Ana', 'Bob']);
  expect(meeting.recording.speaker_labels).toEqual({ 'Speaker 1': 'Ana', 'Speaker 2': 'Bob' });

  meeting.refused = /PATCH/;
  await speakers.renameSpeaker('Speaker 1', 'Anna');
  expect([names()[0], speakers.renaming.getSnapshot(), speakers.draft.getSnapshot()]).toEqual([
    'Ana',
    'Speaker 1',
    'Anna',
  ]);
});

it('keeps the names that were given on another device meanwhile', async () => {
  const meeting = fakeMeeting(backend, 3);
  const { speakers, record } = await meeting.open();
  meeting.recording = { ...meeting.recording, speaker_labels: { 'Speaker 1': 'Ana' } };
  const release = meeting.hold(/^GET$/, 1);
  const renamed = speakers.renameSpeaker('Speaker 2', 'Bob');
  await vi.waitFor(() => expect(meeting.seen(/^GET$/)).toHaveLength(1));
  // An event of the room changes the record meanwhile, and knows nothing of the new names.
  record.take({ ...record.getSnapshot()!, live_owner_connected: false });
  release();
  await renamed;
  expect(meeting.recording.speaker_labels).toEqual({ 'Speaker 1': 'Ana', 'Speaker 2': 'Bob' });
});

it('undoes no name whose answer never came with the next one', async () => {
  const meeting = fakeMeeting(backend, 3);
  const { speakers } = await meeting.open();
  const { apiClient } = await import('../../foundation/api/apiClient');
  const patch = vi.spyOn(apiClient, 'patch').mockImplementationOnce((_path, body, options) => {
    Object.assign(meeting.recording, body);
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    return unanswered(options);
  });
  const renames = [
    speakers.renameSpeaker('Speaker 1', 'Ana'),
    speakers.renameSpeaker('Speaker 2', 'Bob'),
  ];
  await vi.waitFor(() => expect(patch).toHaveBeenCalled());
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  await Promise.all(renames);
  expect(meeting.recording.speaker_labels).toEqual({ 'Speaker 1': 'Ana', 'Speaker 2': 'Bob' });
});

it('keeps the title as it is being typed, whatever happens to the record', async () => {
  const meeting = fakeMeeting(backend, 3);
  const desk = await meeting.open();
  const { title } = desk;
  title.startRename();
  title.draft.set('Weekly sync: Q3');
  desk.record.take({ ...meeting.recording, name: 'Renamed by Bob' });
  meeting.refused = /PATCH/;
  await title.renameMeeting();
  expect([title.state.getSnapshot(), title.draft.getSnapshot()]).toEqual([
    'editing',
    'Weekly sync: Q3',
  ]);
  meeting.refused = null;
  await title.renameMeeting();
  expect([title.state.getSnapshot(), desk.record.getSnapshot()?.name]).toEqual([
    'shown',
    'Weekly sync: Q3',
  ]);
});

it('keeps a note that was saved while the notes were read', async () => {
  const meeting = fakeMeeting(backend, 3);
  const release = meeting.hold(/GET \/notes/);
  const desk = await meeting.open();
  const { notes } = desk;
  await vi.waitFor(() => expect(meeting.seen(/notes/)).toHaveLength(1));
  notes.openNoteEditor();
  notes.editor.getSnapshot()!.text.set(' We agreed. ');
  meeting.refused = /POST/;
  await notes.saveNoteEditor();
  expect(notes.editor.getSnapshot()).toMatchObject({ note: null, isSaving: false });
  meeting.refused = null;
  await notes.saveNoteEditor();
  expect(notes.editor.getSnapshot()).toBeNull();
  release();
  await vi.waitFor(() => expect(desk.isLoading.getSnapshot()).toBe(false));
  expect(notes.notes.getSnapshot()).toMatchObject([
    { content: 'We agreed.', elapsed_seconds: null },
  ]);
});

it('loses neither a star nor half a note with a reload, and shows them to nobody else', async () => {
  const meeting = fakeMeeting(backend, 0);
  meeting.recording = { ...meeting.recording, created_by: 'bob', status: 'uploading' };
  const stored = meeting.makeSegments(3);
  const former = await meeting.open();
  former.notes.draft.set('Ask for');
  await former.marks.toggleImportant({ ...stored[1]!, sequence: -1 });
  former.dispose();

  const others = await meeting.open({ userId: 'mai' });
  const { notes } = await meeting.open();
  expect([notes.draft.getSnapshot(), others.notes.draft.getSnapshot()]).toEqual(['Ask for', '']);
  expect(others.marks.stars.getSnapshot().spoken.size).toBe(0);
  await vi.waitFor(() => expect(meeting.seen(/GET .transcript-segments/)).toHaveLength(4));
  meeting.segments = stored;
  // The rows were not stored yet at the first try, so time must pass until the next one.
  await vi.waitFor(() => {
    meeting.clock.pass(2000);
    expect(meeting.segments[1]?.is_important).toBe(true);
  });
  notes.draft.set('');
  expect((await meeting.open()).notes.draft.getSnapshot()).toBe('');
});

it.each([
  [
    'leads to the project once the notice has been read',
    false,
    ['/projects/detail?id=p&tab=meetings'],
  ],
  ['sends nobody who has left', true, []],
])('after a deletion %s', async (_name, hasLeft, expected) => {
  const meeting = fakeMeeting(backend, 3);
  meeting.recording.ended_at = new Date().toISOString();
  const desk = await meeting.open();
  const opened: string[] = [];
  desk.update({ onDeleted: (href) => opened.push(href) });
  // A meeting that has just ended is read again each 12 seconds: this time, it will be gone.
  meeting.clock.pass(11_500);
  desk.deletion.requestDelete();
  await desk.deletion.deleteMeeting();
  expect(desk.deletion.state.getSnapshot()).toBe('deleted');
  backend.seen.length = 0;
  backend.reply = async () => ({ status: 404, json: {} });
  meeting.clock.pass(899);
  await vi.waitFor(() => expect(meeting.seen()).toContain('GET'));
  await new Promise((resolve) => setTimeout(resolve));
  if (hasLeft) desk.dispose();
  expect(opened).toEqual([]);
  meeting.clock.pass(1);
  expect(opened).toEqual(expected);
});

it('keeps the end of a meeting that was renamed at that moment', async () => {
  const meeting = fakeMeeting(backend, 3);
  const ended = meeting.recording;
  meeting.recording = { ...ended, created_by: 'bob', status: 'uploading' };
  const { record } = await meeting.open();
  const release = meeting.hold(/PATCH/);
  const renamed = record.change('name', () => ({ name: 'Weekly sync: Q3' }));
  await vi.waitFor(() => expect(meeting.seen(/PATCH/)).toHaveLength(1));
  record.take(ended);
  release();
  await renamed;
  expect(record.getSnapshot()).toMatchObject({ name: 'Weekly sync: Q3', status: 'done' });
});

it('changes nothing for the next user that waited for its turn', async () => {
  const meeting = fakeMeeting(backend, 0);
  const { record } = await meeting.open();
  const release = meeting.hold(/PATCH/);
  const changes = ['A', 'B'].map((name) => record.change('name', () => ({ name })));
  await vi.waitFor(() => expect(meeting.seen(/PATCH/)).toHaveLength(1));
  const { openStoredSession } = await import('../../foundation/api/storedSession');
  openStoredSession({ access_token: 'b', user: { id: 'bob' } } as never);
  release();
  await Promise.allSettled(changes);
  expect(meeting.seen(/PATCH/)).toHaveLength(1);
});

it('sees a colleague begin, and says when the meeting is gone', async () => {
  const meeting = fakeMeeting(backend, 0);
  meeting.recording = { ...meeting.recording, created_by: 'bob', status: 'pending' };
  const { record, loader } = await meeting.open();
  meeting.recording = { ...meeting.recording, status: 'uploading' };
  meeting.clock.pass(3000);
  await vi.waitFor(() => expect(record.getSnapshot()?.status).toBe('uploading'));
  backend.reply = async () => ({ status: 404, json: { detail: 'This meeting is gone.' } });
  meeting.clock.pass(3000);
  await vi.waitFor(() => expect(record.getSnapshot()).toBeNull());
  expect(loader.error.getSnapshot()).toBe('This meeting is gone.');
});
