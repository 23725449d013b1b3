import type { ReactNode } from 'react';
import { Button } from './Button';
import { DialogCard } from './DialogCard';
import type { DialogCardProps } from './DialogCard';
import type { Icon } from './icons';
import { Notice } from './Notice';

type ConfirmCardProps = Pick<
  DialogCardProps,
  'title' | 'badge' | 'closeLabel' | 'closeOn' | 'onBack' | 'busy' | 'level' | 'blurred'
> & {
  /** What will happen. */
  children?: ReactNode;
  /** What it happens to, in a box. */
  subject?: ReactNode;
  error?: string | null;
  cancelLabel: string;
  /** May change while busy, such as to "Deleting…". */
  confirmLabel: string;
  confirmIcon?: Icon;
  /** `stop` for what cannot be undone; `danger` says so in red text only. */
  variant?: 'stop' | 'primary' | 'danger';
  onCancel: () => void;
  onConfirm: () => void;
};

/** Asks before something is done. */
export function ConfirmCard({
  children,
  subject,
  error,
  cancelLabel,
  confirmLabel,
  confirmIcon,
  variant = 'stop',
  onCancel,
  onConfirm,
  level = 'nested',
  ...card
}: ConfirmCardProps) {
  return (
    <DialogCard
      {...card}
      className="ConfirmCard"
      level={level}
      onClose={onCancel}
      footer={
        <>
          <Button onClick={onCancel} disabled={card.busy}>
            {cancelLabel}
          </Button>
          <Button variant={variant} icon={confirmIcon} busy={card.busy} onClick={onConfirm}>
            {confirmLabel}
          </Button>
        </>
      }
    >
      {children && <div className="ConfirmCard-text">{children}</div>}
      {subject && <div className="ConfirmCard-subject">{subject}</div>}
      {error && <Notice tone="error">{error}</Notice>}
    </DialogCard>
  );
}
