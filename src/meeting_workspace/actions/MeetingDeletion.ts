import type { Readable } from '../../foundation/stores/Store';

/** A meeting on its way out; "deleted" stands until the screen has left. */
export type MeetingDeletion = {
  state: Readable<'none' | 'confirming' | 'deleting' | 'deleted'>;
  requestDelete: () => void;
  cancelDelete: () => void;
  deleteMeeting: () => Promise<void>;
};
