import type { MasterUser } from '../../foundation/records/master';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { KeyRound } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';
import { AccountSubject } from './AccountSubject';

type ResetPasswordDialogProps = {
  target: MasterUser;
  busy: boolean;
  onCancel: () => void;
  onConfirm: () => void;
};

export function ResetPasswordDialog({ target, busy, ...actions }: ResetPasswordDialogProps) {
  const { texts } = useMasterTexts();
  const { account, common } = texts;
  return (
    <ConfirmCard
      {...actions}
      title={account.resetTitle}
      badge={
        <span className="IconTile" data-hue="amber">
          <KeyRound size={18} aria-hidden />
        </span>
      }
      subject={<AccountSubject account={target} />}
      cancelLabel={common.cancel}
      confirmLabel={busy ? account.resetting : account.resetPassword}
      variant="primary"
      busy={busy}
    >
      <p>{account.resetDescription}</p>
      <p>{account.resetConfirm}</p>
    </ConfirmCard>
  );
}
