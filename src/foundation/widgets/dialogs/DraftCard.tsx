import { DialogCard, type DialogCardProps } from './DialogCard';
import { useDiscardGuard } from './useDiscardGuard';

type DraftCardProps = Omit<DialogCardProps, 'onBack'> & {
  /** Whether something was typed or chosen that closing the card would lose. */
  isWritten: boolean;
};

/** A card to write in. It asks before it closes over a text; the buttons in its footer ask nothing. */
export function DraftCard({ isWritten, onClose, children, ...card }: DraftCardProps) {
  const guard = useDiscardGuard(isWritten, onClose);
  return (
    <DialogCard {...card} onClose={guard.close}>
      {children}
      {guard.question}
    </DialogCard>
  );
}
