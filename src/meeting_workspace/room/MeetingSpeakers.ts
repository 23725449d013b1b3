import type { Readable, Store } from '../../foundation/stores/Store';

export type MeetingSpeaker = {
  /** As the recogniser calls them. */
  speaker: string;
  /** As people do. */
  name: string;
  /** Rows of theirs that are held. */
  count: number;
};

/** Who speaks in a meeting, and what they are called. */
export type MeetingSpeakers = {
  speakers: Readable<readonly MeetingSpeaker[]>;
  /** What is shown for a speaker's own name, where somebody gave them another. */
  labels: Readable<Readonly<Record<string, string>>>;
  isSaving: Readable<boolean>;
  /** The speaker whose name is being written. */
  renaming: Readable<string | null>;
  draft: Store<string>;
  startRenameSpeaker: (speaker: string) => void;
  cancelRenameSpeaker: () => void;
  renameSpeaker: (speaker: string, name: string) => Promise<void>;
};

export const speakerName = (labels: Readonly<Record<string, string>>, speaker: string): string =>
  labels[speaker.trim() || 'Speaker'] || speaker.trim() || 'Speaker';
