import { apiClient } from '../../foundation/api/apiClient';
import type { MeetingNote, MeetingParticipant } from '../../foundation/records/meeting';

/**
 * What somebody in a running meeting does for everybody in it. It goes by plain requests; the room
 * of a live meeting is to be asked here first, since only it tells the others at once.
 */

export async function createRoomNote(
  notesPath: string,
  note: { content: string; elapsed_seconds: number | null },
): Promise<MeetingNote> {
  return (await apiClient.post<MeetingNote>(notesPath, note)).data;
}

export type Moderation = 'accept' | 'reject';

export async function moderate(
  participantPath: string,
  action: Moderation,
): Promise<MeetingParticipant> {
  return (await apiClient.patch<MeetingParticipant>(participantPath, { action })).data;
}
