import type { MeetingDocument } from '../../foundation/records/meeting';
import type { Readable } from '../../foundation/stores/Store';

/** The documents that a meeting draws on. */
export type MeetingDocuments = {
  documents: Readable<readonly MeetingDocument[]>;
  /** The one on its way out. */
  deletingId: Readable<string | null>;
  deleteMeetingDocument: (id: string) => Promise<void>;
};
