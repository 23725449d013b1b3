import type { MasterUser } from '../../foundation/records/master';

/** What administrators can do with accounts, whichever panel lists them. */
export type AccountActions = {
  /** Being locked, activated, or given a new password. */
  isBusy: (id: string) => boolean;
  currentUserId: string;
  /** Locks or activates; fails when the server does. */
  onToggle: (user: MasterUser) => Promise<void>;
  /** Asks whether the account shall get a new password. */
  onReset: (user: MasterUser) => void;
};
