import { askEarly } from '../foundation/api/earlyAnswers';
import {
  meetingPath,
  projectPath,
  sharedMeetingPath,
  unfinishedMeetingPath,
} from '../foundation/api/paths';
import { readStored } from '../foundation/browserStorage';
import { isFinished, type Recording } from '../foundation/records/recording';
import { readGuestKey } from './guest/guestKey';
import { normalizeTranscriptOrder, transcriptOrderStorageKey } from './look/transcriptOrder';

/**
 * Asks for all that the screen of a finished meeting reads when it opens. Of a running one nothing lasts
 * until then: neither the words nor who runs it.
 */
export async function askMeetingAhead(id: string, accessToken: string): Promise<void> {
  const path = meetingPath(id);
  const recording = await askEarly<Recording>(path, accessToken, isFinished);
  if (!recording) return;
  const order = normalizeTranscriptOrder(readStored(transcriptOrderStorageKey));
  for (const read of [
    `${path}/transcript-segments/page?limit=50${order === 'newest_last' ? '&order=asc' : ''}`,
    `${path}/transcript-segments/important`,
    `${path}/transcript-segments/speakers`,
    `${path}/notes`,
    `${path}/documents`,
    `${path}/participants`,
    projectPath(recording.project_id),
  ])
    void askEarly(read, accessToken);
  void askEarly(unfinishedMeetingPath, accessToken, (unfinished) => unfinished === null);
}

/** Asks for what a link opens to a guest. */
export function askSharedMeetingAhead(token: string, accessToken: string | null): void {
  const key = readGuestKey(token);
  const query = key && `?${new URLSearchParams({ guest_key: key }).toString()}`;
  void askEarly(sharedMeetingPath(token) + query, accessToken);
}
