import type { Readable, Store } from '../../foundation/stores/Store';

/** The name of a meeting while it is being changed. */
export type MeetingTitle = {
  state: Readable<'shown' | 'editing' | 'saving'>;
  draft: Store<string>;
  startRename: () => void;
  cancelRename: () => void;
  renameMeeting: () => Promise<void>;
};
