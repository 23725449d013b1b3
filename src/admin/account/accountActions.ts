import type { MasterUser } from '../../foundation/records/master';

/** What administrators can do with accounts, whichever panel lists them. */
export type AccountActions = {
  /** Being locked, activated, or given a new password. */
  isBusy: (id: string) => boolean;
  currentUserId: string;
  /** Locks or activates. The account stays busy until `reload` has brought how it is by now. */
  onToggle: (user: MasterUser, reload: () => Promise<unknown>) => Promise<void>;
  /** Asks whether the account shall get a new password. */
  onReset: (user: MasterUser) => void;
};
