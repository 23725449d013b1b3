import { httpStatus } from '../../foundation/api/failures';
import { refreshAccessToken } from '../../foundation/api/renewal';
import { readAccessToken } from '../../foundation/api/storedSession';
import { transport } from '../../foundation/api/transport';
import { isRecord } from '../../foundation/isRecord';
import type { SttContext } from '../../foundation/records/meetingSettings';
import { type SpeechAddress, speechServers } from '../speechServers';

export type AudioUpload = {
  projectId: string;
  name: string;
  speechLanguages: readonly string[];
  sttContext?: SttContext | undefined;
  /** Goes up as it is, under its own name. */
  audio: File;
};

/** Nobody is signed in any more, so nothing was sent. */
export class UploadSessionExpired extends Error {
  override readonly name = 'UploadSessionExpired';
}

/** Where the speech server takes files for a path, in the order in which to try; empty without one. */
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

/**
 * Has the speech server make a meeting of an audio file. Gives the meeting's id, empty when the answer
 * names none; fails with the last address's `ApiFailure`, or with `UploadSessionExpired`.
 */
export async function uploadAudio(
  upload: AudioUpload,
  { urls = audioUploadUrls(), triesNextWhenRefused }: UploadOptions,
): Promise<string> {
  const token = (await refreshAccessToken()) ?? readAccessToken();
  if (!token) throw new UploadSessionExpired('Your session has expired.');
  let lastFailure: unknown = new Error('There is no speech server to send the file to.');
  for (const path of urls) {
    try {
      const headers = { Authorization: `Bearer ${token}` };
      const request = { method: 'POST' as const, path, headers, body: uploadForm(upload) };
      // One address after the other, or the meeting is made twice.
      // oxlint-disable-next-line no-await-in-loop
      return readRecordingId((await transport(request)).data);
    } catch (failure) {
      lastFailure = failure;
      if (httpStatus(failure) !== undefined && !triesNextWhenRefused) break;
    }
  }
  throw lastFailure;
}
