import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { Store } from '../../foundation/stores/Store';

/** Tells whoever runs the meeting that a guest waits at the door. */
export type JoinRequests = {
  /** The newest guest, and how many wait in all; null while there is nothing to tell. */
  notice: Store<{ participant: MeetingParticipant; count: number } | null>;
  dismiss: () => void;
};
