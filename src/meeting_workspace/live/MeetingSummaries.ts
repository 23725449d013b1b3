import type { Readable, Store } from '../../foundation/stores/Store';

/** Keeps the summary of a running meeting fresh; the text itself is in the record. */
export type MeetingSummaries = {
  isGenerating: Store<boolean>;
  /** Whether the refresh button can do anything. */
  canGenerate: Readable<boolean>;
  generateMeetingSummary: () => Promise<void>;

  /** The switch. */
  isAutomatic: Readable<boolean>;
  canSwitch: Readable<boolean>;
  setAutoSummaryEnabled: (isOn: boolean) => Promise<void>;
};
