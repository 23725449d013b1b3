import type { Meeting, Person } from '../records.ts';

/** A live meeting that isn't over: it runs, was interrupted, or hasn't begun. */
export const isOpen = ({ status, audio_source_mode: source }: Meeting) =>
  source !== 'file_upload' && (status === 'pending' || status === 'uploading');

/** Whose meeting it is: that of whoever runs it; once it is over, also of whoever made it. */
export function isHost(meeting: Meeting, { id }: Person) {
  const { created_by: creatorId, live_operator_id: operatorId } = meeting;
  if (operatorId === id) return true;
  return creatorId === id && !(operatorId && isOpen(meeting));
}
