import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { Readable } from '../../foundation/stores/Store';

/** Who is in the room of a meeting, or was. */
export type MeetingPeople = {
  participants: Readable<readonly MeetingParticipant[]>;
  isLoading: Readable<boolean>;
  /** Waiting guests whose answer is on its way, by id. */
  moderating: Readable<ReadonlySet<string>>;
  moderateParticipant: (id: string, action: 'accept' | 'reject') => Promise<void>;
};
