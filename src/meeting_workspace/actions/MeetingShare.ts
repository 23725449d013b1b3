import type { Readable } from '../../foundation/stores/Store';

export type ShareState = { isOpen: boolean; isUpdating: boolean; isCopied: boolean };

/** The link by which guests join a running meeting. */
export type MeetingShare = {
  state: Readable<ShareState>;
  /** Empty while there is none. */
  link: Readable<string>;
  /** The link as a picture's address; empty while sharing is off. */
  qrImage: Readable<string>;
  openShare: () => void;
  closeShare: () => void;
  enableMeetingShare: () => Promise<void>;
  disableMeetingShare: () => Promise<void>;
  copyShareLink: () => Promise<void>;
};
