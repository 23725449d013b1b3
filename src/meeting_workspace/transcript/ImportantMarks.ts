import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { Readable } from '../../foundation/stores/Store';

/** The stars on a transcript. A row that is not stored yet keeps its star here until it is. */
export type ImportantMarks = {
  /** Sequences of the stored rows whose star is being saved. */
  saving: Readable<ReadonlySet<number>>;
  toggleImportant: (row: TranscriptSegment) => Promise<void>;
};
