import { DialogCard, type DialogCardProps } from './DialogCard';
import { DiscardQuestion } from './DiscardQuestion';
import { useDiscardGuard } from './useDiscardGuard';

type DraftCardProps = Omit<DialogCardProps, 'onBack'> & {
  /** Whether closing it would lose something. */
  isWritten: boolean;
  language: string;
};

/** A card to write in. It asks before a text is lost; only the buttons of its footer don't. */
export function DraftCard({ isWritten, language, onClose, children, ...card }: DraftCardProps) {
  const guard = useDiscardGuard(isWritten, onClose);
  return (
    <DialogCard {...card} onClose={guard.close}>
      {children}
      {guard.confirm && (
        <DiscardQuestion language={language} onCancel={guard.cancel} onConfirm={guard.discard} />
      )}
    </DialogCard>
  );
}
