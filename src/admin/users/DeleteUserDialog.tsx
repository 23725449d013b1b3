/*
 * Asks for confirmation before an account is deleted, then sends the request and reports back.
 * Success closes the dialog and then tells the parent; failure keeps it open with the error and
 * allows another try.
 */
import { useState } from 'react';
import { deleteIfThere } from '../../foundation/api/deleteIfThere';
import { detailText } from '../../foundation/api/failures';
import { reloadServerList } from '../../foundation/lists/serverLists';
import type { MasterUser } from '../../foundation/records/master';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { AccountSubject } from '../account/AccountSubject';
import type { BusyIds } from '../lists/useBusyIds';
import { masterPath } from '../lists/useMasterList';
import { masterErrorKeys, masterErrorText } from '../texts/masterErrors';
import { useMasterTexts } from '../texts/useMasterTexts';

type DeleteUserDialogProps = {
  target: MasterUser;
  /**
   * Marks the account's id as busy for as long as the passed work runs, so the list behind can
   * block its rows.
   */
  during: BusyIds['during'];
  onClose: () => void;
  onDeleted: () => void;
};

export function DeleteUserDialog({ target, during, onClose, onDeleted }: DeleteUserDialogProps) {
  const { texts } = useMasterTexts();
  const [isDeleting, setIsDeleting] = useState(false);
  const [error, setError] = useState('');

  async function deleteUser() {
    // Repeats the conditions under which the row offers deletion, and ignores a second
    // confirmation while the first is running.
    if (isDeleting || target.is_admin || target.company_id) return;
    setIsDeleting(true);
    setError('');
    try {
      await during(target.id, () =>
        deleteIfThere(`${masterPath}/users/${encodeURIComponent(target.id)}`),
      );
    } catch (failure) {
      // The refusal may mean that the list is out of date. The reload is not awaited, so the error
      // appears at once.
      void reloadServerList(`${masterPath}/users`);
      setError(detailText(failure, masterErrorKeys.usersDelete));
      setIsDeleting(false);
      return;
    }
    // The deleting flag stays set here, since the parent takes the dialog away.
    onClose();
    onDeleted();
  }

  return (
    <ConfirmCard
      title={texts.users.deleteTitle}
      subject={<AccountSubject account={target} />}
      subjectHue="red"
      error={error && masterErrorText(error, texts)}
      cancelLabel={texts.common.cancel}
      confirmLabel={isDeleting ? texts.common.deleting : texts.account.deleteUser}
      focusCancel
      busy={isDeleting}
      onCancel={onClose}
      onConfirm={() => void deleteUser()}
    >
      {texts.users.deleteDescription}
    </ConfirmCard>
  );
}
