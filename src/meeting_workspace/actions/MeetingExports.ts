import type { Readable } from '../../foundation/stores/Store';

/** What the reader takes along from a meeting. */
export type MeetingExports = {
  /** For a moment after it was copied. */
  isSummaryCopied: Readable<boolean>;
  copyMeetingSummary: () => Promise<void>;
  isDownloading: Readable<boolean>;
  downloadTranscript: () => Promise<void>;
};
