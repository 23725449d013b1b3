import { KeyedStore } from '../../foundation/stores/KeyedStore';
import type { UnsavedNote } from '../room/MeetingNotes';

/** What is still being saved of a meeting when its screen may be gone. */
type ClosingWork = {
  stars: Promise<void> | undefined;
  summary: Promise<void> | undefined;
  unsavedNote: () => Promise<UnsavedNote>;
};

const closingWork = new KeyedStore<ClosingWork>();

export const leaveClosingWork = closingWork.set;

/**
 * Hands the work to the meeting's next screen, whose first load may have come too early to show it.
 */
export function takeClosingWork(recordingId: string): ClosingWork | undefined {
  const work = closingWork.get(recordingId);
  closingWork.remove(recordingId);
  return work;
}
