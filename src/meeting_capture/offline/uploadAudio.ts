import { apiClient } from '../../foundation/api/apiClient';
import { httpStatus } from '../../foundation/api/failures';
import { projectMeetingsPath } from '../../foundation/api/paths';
import { whileItMoves } from '../../foundation/api/postForm';
import { refreshAccessToken } from '../../foundation/api/renewal';
import {
  readAccessToken,
  readStoredUser,
  sessionChanges,
} from '../../foundation/api/storedSession';
import { type RequestOptions, transport } from '../../foundation/api/transport';
import { isRecord } from '../../foundation/isRecord';
import { postOnce } from '../../foundation/lists/postOnce';
import type { SttContext } from '../../foundation/records/meetingSettings';
import type { Recording } from '../../foundation/records/recording';
import { type SpeechAddress, speechServers } from '../speechServers';

type AudioUpload = {
  projectId: string;
  name: string;
  speechLanguages: readonly string[];
  sttContext?: SttContext | undefined;
  /** Goes up as it is, under its own name. */
  audio: File;
};

/** Whose file it is has signed out, so nothing was sent. */
export class UploadSessionExpired extends Error {
  override readonly name = 'UploadSessionExpired';
}

/**
 * The addresses at which the speech server takes files, in the order in which to try them; empty
 * without a server.
 */
export function speechServerUploadUrls(path: string, address?: SpeechAddress): string[] {
  const { configured, local } = speechServers('http', address);
  return (configured.length > 0 ? configured : local.slice(0, 1)).map((base) => `${base}${path}`);
}

export const audioUploadUrls = (): string[] =>
  speechServerUploadUrls('/api/v1/soniox-file-recordings');

function uploadForm({ projectId, name, speechLanguages, sttContext, audio }: AudioUpload) {
  const form = new FormData();
  form.append('project_id', projectId);
  form.append('name', name);
  form.append('speech_languages', JSON.stringify(speechLanguages));
  if (sttContext) form.append('stt_context', JSON.stringify(sttContext));
  form.append('audio', audio, audio.name);
  return form;
}

function readRecordingId(answer: unknown): string {
  const { id, recording_id: otherId }: { id?: unknown; recording_id?: unknown } = isRecord(answer)
    ? answer
    : {};
  const given = id || otherId;
  return typeof given === 'string' || typeof given === 'number' ? String(given).trim() : '';
}

type UploadOptions = {
  urls?: readonly string[];
  /**
   * Whether the next address is tried after an answer that refused the file; after none at all it
   * always is.
   */
  triesNextWhenRefused: boolean;
};

/** How long the speech server may be silent: it reads the whole file before it answers. */
const patienceMs = 5 * 60_000;

/**
 * Has the speech server make a meeting of an audio file, once. Gives the meeting's id, empty when the
 * answer names none; fails with the last address's `ApiFailure`, or with `UploadSessionExpired`.
 */
export async function uploadAudio(
  upload: AudioUpload,
  { urls = audioUploadUrls(), triesNextWhenRefused }: UploadOptions,
): Promise<string> {
  const startedIn = sessionChanges();
  const token = (await refreshAccessToken()) ?? readAccessToken();
  // By now the token may be the next user's, who would get the meeting.
  if (!token || sessionChanges() !== startedIn)
    throw new UploadSessionExpired('Your session has expired.');
  const sendOnce = await onceInProject(upload);
  let lastFailure: unknown = new Error('There is no speech server to send the file to.');
  for (const path of urls) {
    const headers = { Authorization: `Bearer ${token}` };
    const send = async (moving: RequestOptions) => {
      const body = uploadForm(upload);
      const { data } = await transport({ ...moving, method: 'POST', path, headers, body });
      return { id: readRecordingId(data) };
    };
    try {
      // One address after the other, or the meeting is made twice.
      return (await sendOnce(() => whileItMoves(send, { patienceMs }))).id;
    } catch (failure) {
      lastFailure = failure;
      if (httpStatus(failure) !== undefined && !triesNextWhenRefused) break;
    }
  }
  throw lastFailure;
}

type Meeting = Pick<Recording, 'id'> & Partial<Recording>;

/** How to send a file so that the project gets one meeting of it, also when an answer gets lost. */
async function onceInProject(upload: AudioUpload) {
  const path = `${projectMeetingsPath(upload.projectId)}/list`;
  const userId = readStoredUser()?.id;
  const options = { background: true, fresh: true };
  // Without the list a file is still sent, only unprotected against a lost answer.
  const held = await apiClient.get<Meeting[]>(path, options).then(
    ({ data }) => data,
    () => null,
  );
  return (send: () => Promise<Meeting>) =>
    held
      ? postOnce<Meeting>('audio', upload, {
          list: { path },
          isSame: (meeting) =>
            meeting.audio_source_mode === 'file_upload' &&
            meeting.name === upload.name &&
            meeting.created_by === userId,
          send,
          held,
        })
      : send();
}
