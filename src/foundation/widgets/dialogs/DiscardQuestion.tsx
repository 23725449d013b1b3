import { ConfirmDialog } from './ConfirmDialog';
import { kitTexts } from '../kit.texts';

type DiscardQuestionProps = { language?: string; onCancel: () => void; onConfirm: () => void };

/** Asks before what was typed is thrown away. */
export function DiscardQuestion(props: DiscardQuestionProps) {
  const texts = kitTexts(props.language);
  return (
    <ConfirmDialog {...props} title={texts.discard} action={texts.discardAction}>
      {null}
    </ConfirmDialog>
  );
}
