import { type ReactNode, useRef } from 'react';
import { Button } from '../Button';
import { DialogCard } from './DialogCard';
import type { DialogCardProps } from './DialogCard';
import type { Hue } from '../hue';
import type { Icon } from '../icons';
import { Notice } from '../Notice';

type ConfirmCardProps = Pick<
  DialogCardProps,
  'title' | 'badge' | 'closeLabel' | 'closeOn' | 'busy' | 'level' | 'blurred'
> & {
  /** What will happen. */
  children?: ReactNode;
  /** The thing or person that the question is about, in a box. */
  subject?: ReactNode;
  /** Colours the box: red for a deletion, green for what brings something back. */
  subjectHue?: Hue;
  error?: string | null;
  cancelLabel: string;
  /** Gives the focus to the cancel button, so that a press of Enter deletes nothing. */
  focusCancel?: boolean;
  /** May change while busy, such as to "Deleting…". */
  confirmLabel: string;
  confirmIcon?: Icon;
  /** `stop` for what cannot be undone; `danger` says so in red text only. */
  variant?: 'stop' | 'primary' | 'danger' | 'confirm';
  onCancel: () => void;
  onConfirm: () => void;
};

/** Asks the user before something is done. */
export function ConfirmCard({
  children,
  subject,
  subjectHue,
  error,
  cancelLabel,
  focusCancel,
  confirmLabel,
  confirmIcon,
  variant = 'stop',
  onCancel,
  onConfirm,
  level = 'nested',
  ...card
}: ConfirmCardProps) {
  const cancelButton = useRef<HTMLButtonElement>(null);
  return (
    <DialogCard
      {...card}
      initialFocus={focusCancel ? cancelButton : undefined}
      className="ConfirmCard"
      level={level}
      onClose={onCancel}
      footer={
        <>
          <Button ref={cancelButton} onClick={onCancel} disabled={card.busy}>
            {cancelLabel}
          </Button>
          <Button variant={variant} icon={confirmIcon} busy={card.busy} onClick={onConfirm}>
            {confirmLabel}
          </Button>
        </>
      }
    >
      {children && <div className="ConfirmCard-text">{children}</div>}
      {subject && (
        <div className="ConfirmCard-subject" data-hue={subjectHue}>
          {subject}
        </div>
      )}
      {error && <Notice tone="error">{error}</Notice>}
    </DialogCard>
  );
}
