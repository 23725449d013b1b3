import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiFailure } from '../../foundation/api/failures';
import { UploadSessionExpired } from '../offline/uploadAudio';
import { AudioUpload } from './AudioUpload';

beforeEach(() => {
  vi.stubGlobal('window', { location: { origin: 'http://localhost' } });
});
afterEach(() => {
  vi.unstubAllGlobals();
});

const file = new File(['sound'], 'talk.m4a');

function begin(answer: () => Promise<string>) {
  const openMeeting = vi.fn<(id: string) => void>();
  const project = { id: 'p', name: '', meeting_context: null };
  const upload = new AudioUpload({ project, language: 'en', openMeeting }, answer);
  const leavePage = upload.showPage();
  upload.openUploadAudioDialog();
  upload.selectUploadAudioFile([file]);
  return { upload, openMeeting, leavePage };
}

it.each([
  [new UploadSessionExpired(''), 'Your session has expired.'],
  [new ApiFailure('Network Error'), 'Could not upload audio.'],
  [new ApiFailure('', { status: 500, data: '' }), 'Model server returned HTTP 500'],
  [new ApiFailure('', { status: 400, data: { detail: 'soniox: busy' } }), /busy/],
  [null, 'Model server did not return a recording ID.'],
])('keeps the file and says why it was not taken: %s', async (failure, reason) => {
  const { upload, openMeeting } = begin(() =>
    failure ? Promise.reject(failure) : Promise.resolve(''),
  );
  await upload.createMeetingFromFile();
  const { error, ...draft } = upload.getSnapshot();
  expect(draft).toMatchObject({ open: true, file, uploading: false });
  expect(error).toMatch(reason);
  expect(error).not.toContain('soniox');
  expect(openMeeting).not.toHaveBeenCalled();
});

it('sends a file once, and calls nobody back who has left the page meanwhile', async () => {
  let finish = (_id: string) => undefined as void;
  const send = vi.fn<() => Promise<string>>(() => new Promise((resolve) => (finish = resolve)));
  const { upload, openMeeting, leavePage } = begin(send);
  const first = upload.createMeetingFromFile();
  await upload.createMeetingFromFile();
  leavePage();
  finish('m');
  await first;
  expect(send).toHaveBeenCalledTimes(1);
  expect(upload.getSnapshot()).toMatchObject({ open: false, file: null, uploading: false });
  expect(openMeeting).not.toHaveBeenCalled();
});
