/*
 * Draws the buttons for one account and decides which of them apply. The account's state chooses
 * between locking and activating, and each click hands the account to the parent, which does the
 * work. Nothing is changed or remembered here.
 */
import type { MasterUser } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Trash2 } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';

export type UserAccountActionsProps = {
  target: MasterUser;
  busy: boolean;
  /**
   * Compared with the account's id to disable resetting one's own password.
   */
  currentUserId: string;
  showReset?: boolean;
  onToggle: (user: MasterUser) => void;
  onReset: (user: MasterUser) => void;
  /**
   * Without it there is no delete button. With it, the button still appears only for an account
   * that is neither an administrator nor in a company, the same conditions that the delete dialog
   * checks again.
   */
  onDelete?: (user: MasterUser) => void;
};

export function UserAccountActions({
  target,
  busy,
  currentUserId,
  showReset = true,
  onToggle,
  onReset,
  onDelete,
}: UserAccountActionsProps) {
  // An enabled administrator gets a fixed, disabled button in place of the lock. A locked one gets
  // the ordinary button and can be activated.
  const { account: texts, common } = useMasterTexts().texts;
  const isOwn = target.id === currentUserId;
  return (
    <div className="ConsoleRow-actions">
      {target.is_admin && target.enabled ? (
        <Button size="small" variant="fixed" disabled title={texts.adminLockDisabled}>
          {common.admin}
        </Button>
      ) : (
        <Button
          size="small"
          variant={target.enabled ? 'danger' : 'confirm'}
          aria-description={target.email}
          disabled={busy}
          onClick={() => onToggle(target)}
        >
          {target.enabled ? texts.lock : texts.activate}
        </Button>
      )}
      {showReset && (
        <Button
          size="small"
          disabled={busy || isOwn}
          title={isOwn ? texts.selfResetDisabled : undefined}
          aria-description={isOwn ? undefined : target.email}
          onClick={() => onReset(target)}
        >
          {texts.resetPassword}
        </Button>
      )}
      {onDelete && !target.is_admin && !target.company_id && (
        <IconButton
          icon={Trash2}
          data-danger
          label={texts.deleteUserAria(target.email)}
          title={texts.deleteUser}
          disabled={busy}
          onClick={() => onDelete(target)}
        />
      )}
    </div>
  );
}
