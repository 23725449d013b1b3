import type { ReactNode } from 'react';
import { useLanguage } from '../../ui_language/LanguageProvider';
import { ConfirmCard } from './ConfirmCard';
import { kitTexts } from '../kit.texts';

type ConfirmDialogProps = {
  title: string;
  /** What will happen. */
  children: ReactNode;
  /** Label of the button that confirms. */
  action: string;
  onCancel: () => void;
  onConfirm: () => void;
  busy?: boolean;
};

/** Asks before something is done; lies and closes like a `WorkspaceModal`. */
export function ConfirmDialog({ action, children, ...card }: ConfirmDialogProps) {
  const texts = kitTexts(useLanguage().language);
  return (
    <ConfirmCard
      {...card}
      level="workspace"
      closeLabel={texts.close}
      closeOn={{ backdrop: true }}
      cancelLabel={texts.cancel}
      confirmLabel={action}
      variant="danger"
      data-schedule-modal=""
    >
      {children}
    </ConfirmCard>
  );
}
