import 'fake-indexeddb/auto';
import { openDB } from 'idb';
import { beforeEach, expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import type { FinishedRecording } from './offlineRecordings';

const backend = fakeBackend();
const uploadPath = '/api/v1/soniox-file-recordings';
const uploads = () => backend.seen.filter(({ path }) => path === uploadPath);

beforeEach(() => {
  vi.stubGlobal('indexedDB', new IDBFactory());
  vi.stubEnv('VITE_SPEECH_SERVER_URL', backend.address);
  Object.assign(window, { location: { origin: 'https://app.example' } });
  backend.reply = ({ path }) =>
    path === uploadPath ? { status: 200, json: { recording_id: ' r1 ' } } : { status: 503 };
});

const talk: FinishedRecording = {
  localId: 'offline-1',
  projectId: 'p1',
  name: 'Cellar',
  speechLanguages: ['en', 'ja'],
  sttContext: { text: 'Pumps' },
  userId: 'tom',
  filename: 'velmio_1.m4a',
  mimeType: 'audio/mp4',
  durationSeconds: 45,
  createdAt: '2026-03-24T10:00:00.000Z',
};
const sound = new Blob(['sound']);

/** The app just started, with somebody signed in. */
async function startApp(userId = 'tom') {
  vi.resetModules();
  const { openStoredSession } = await import('../../foundation/api/storedSession');
  openStoredSession({ access_token: 'token', user: { id: userId } } as never);
  const { OfflineShelf } = await import('./OfflineShelf');
  const shelf = new OfflineShelf();
  const look = async () =>
    (await shelf.list('p1')).map(({ uploadStatus, uploadError }) => [uploadStatus, uploadError]);
  return { shelf, look };
}

it('sends a recording once, however often that is asked for', async () => {
  const { shelf, look } = await startApp();
  await shelf.keep(talk, sound);
  const answers = await Promise.all([shelf.upload('offline-1'), shelf.upload('offline-1')]);
  expect([...answers, await shelf.upload('offline-1')]).toEqual([
    { recordingId: 'r1' },
    null,
    null,
  ]);
  expect(await look()).toEqual([['uploaded', null]]);
  expect(uploads()).toHaveLength(1);
  const [{ body, authorization } = { body: '', authorization: '' }] = uploads();
  expect(authorization).toBe('Bearer token');
  expect(body.match(/ name="[^\r]*|^[[{s].*/gm)).toEqual([
    ' name="project_id"',
    ' name="name"',
    ' name="speech_languages"',
    '["en","ja"]',
    ' name="stt_context"',
    '{"text":"Pumps"}',
    ' name="audio"; filename="velmio_1.m4a"',
    'sound',
  ]);
});

it.each([
  ['its own text', { status: 500, json: { detail: 'Full.' } }, 'Full.'],
  ['a code', { status: 422, json: { detail: { error_code: 520 } } }, 'Upload failed with HTTP 422'],
  ['no answer', 'drop' as const, 'Upload failed.'],
])('keeps what the server refuses with %s', async (_name, reply, error) => {
  const { shelf, look } = await startApp();
  await shelf.keep(talk, sound);
  backend.reply = ({ path }) => (path === uploadPath ? reply : { status: 503 });
  expect(await shelf.upload('offline-1')).toEqual({ error });
  expect(await look()).toEqual([['upload_failed', error]]);
  expect((await shelf.get('offline-1'))?.sizeBytes).toBe(5);
});

it('makes one meeting of a recording, and one of each of two talks with the same name', async () => {
  const { shelf } = await startApp();
  await shelf.keep(talk, sound);
  await shelf.keep({ ...talk, localId: 'offline-2', filename: 'velmio_2.m4a' }, sound);
  const meetings: object[] = [];
  const make = () => {
    const id = `m${meetings.length}`;
    const source = { audio_source_mode: 'file_upload', name: 'Cellar', created_by: 'tom' };
    meetings.push({ id, ...source });
    return { status: 200, json: { id } };
  };
  let befall: () => ReturnType<typeof make> | 'drop' = () => 'drop';
  backend.reply = ({ path }) => {
    if (path === uploadPath) return befall();
    return path.endsWith('/list') ? { status: 200, json: meetings } : { status: 503 };
  };
  expect(await shelf.upload('offline-1')).toEqual({ error: 'Upload failed.' });
  befall = make;
  expect(await shelf.upload('offline-2')).toEqual({ recordingId: 'm0' });
  befall = () => make() && 'drop';
  expect(await shelf.upload('offline-1')).toEqual({ recordingId: 'm1' });
  expect(meetings).toHaveLength(2);
});

it('takes an upload that ended with the app for a failed one', async () => {
  const { shelf, look } = await startApp();
  await shelf.keep(talk, sound);
  let answer = (_reply: { status: number }) => undefined as void;
  backend.reply = () => new Promise((resolve) => (answer = resolve));
  const upload = shelf.upload('offline-1');
  await vi.waitFor(async () => expect(await look()).toEqual([['uploading', null]]));
  expect(await (await startApp()).look()).toEqual([['upload_failed', null]]);
  backend.reply = () => ({ status: 503 });
  answer({ status: 503 });
  await upload;
});

it.each([
  ['while the file is on its way', uploadPath, ['uploaded', null], ['Bearer token']],
  ['before it leaves', '/api/v1/auth/refresh', ['upload_failed', 'Your session has expired.'], []],
])('sends nothing twice or as another user who signs in %s', async (_when, path, state, sent) => {
  const { shelf, look } = await startApp();
  await shelf.keep(talk, sound);
  const { openStoredSession } = await import('../../foundation/api/storedSession');
  const signIn = (id: string) => openStoredSession({ access_token: id, user: { id } } as never);
  backend.reply = (request) => {
    if (request.path === path) signIn('aiko');
    return request.path === uploadPath ? { status: 200, json: { id: 'r1' } } : { status: 503 };
  };
  await shelf.upload('offline-1');
  expect(await look()).toEqual([]);
  signIn('tom');
  expect(await look()).toEqual([state]);
  expect(uploads().map(({ authorization }) => authorization)).toEqual(sent);
});

it('makes a recording of what a closed app has left, for whoever recorded it', async () => {
  const { keepSlice } = await import('./recordedSlices');
  for (const [index, text] of [
    [0, 'so'],
    [1, 'und'],
    [3, 'lost'],
  ] as const)
    await keepSlice({ ...talk, index, durationSeconds: index, blob: new Blob([text]) });
  expect(await (await startApp('aiko')).look()).toEqual([]);
  const { shelf, look } = await startApp();
  expect(await look()).toEqual([['pending_upload', null]]);
  const kept = await shelf.get('offline-1');
  expect([await kept?.blob.text(), kept?.durationSeconds]).toEqual(['sound', 1]);
  await shelf.remove('offline-1');
  expect(await (await startApp()).look()).toEqual([]);
});

it('holds a recording for which the phone has no room, and uploads it all the same', async () => {
  const { shelf, look } = await startApp();
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('No room.', 'QuotaExceededError');
  });
  await shelf.keep(talk, sound);
  expect(await look()).toEqual([['upload_failed', 'No room.']]);
  expect(await shelf.upload('offline-1')).toEqual({ recordingId: 'r1' });
  expect(await look()).toEqual([['uploaded', null]]);
  put.mockRestore();
});

it('keeps the recordings of a former version, which are everybody’s', async () => {
  const former = await openDB('velmio-offline-recordings', 1, {
    upgrade: (database) => {
      const store = database.createObjectStore('recordings', { keyPath: 'localId' });
      for (const field of ['projectId', 'uploadStatus', 'createdAt'])
        store.createIndex(field, field);
    },
  });
  const { userId: _nobody, ...recording } = talk;
  await former.put('recordings', { ...recording, blob: sound, uploadStatus: 'pending_upload' });
  former.close();
  expect(await (await startApp('aiko')).look()).toEqual([['pending_upload', undefined]]);
});
