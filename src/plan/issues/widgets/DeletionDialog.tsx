import type { ReactNode } from 'react';
import { ConfirmDialog } from '../../../foundation/widgets/dialogs/ConfirmDialog';
import { Notice } from '../../../foundation/widgets/Notice';
import { useOneAction } from '../../rules/useOneAction';
import { usePlan } from '../../state/PlanContext';
import { issueErrorMessage } from '../texts/issueErrorMessage';
import { issueText } from '../texts/issueText';

type DeletionDialogProps = {
  title: string;
  /** Fails as its request does. */
  onDelete: () => Promise<void>;
  onClose: () => void;
  children: ReactNode;
};

/** Asks before a part of an issue is deleted, and stays to tell if that fails. */
export function DeletionDialog({ title, onDelete, onClose, children }: DeletionDialogProps) {
  const { language } = usePlan();
  const { busy, error, run } = useOneAction((failure) => issueErrorMessage(failure, language));

  async function remove() {
    if (await run(onDelete)) onClose();
  }

  return (
    <ConfirmDialog
      title={title}
      action={issueText(language).delete}
      busy={busy}
      onCancel={onClose}
      onConfirm={() => void remove()}
    >
      {children}
      {error && <Notice tone="error">{error}</Notice>}
    </ConfirmDialog>
  );
}
