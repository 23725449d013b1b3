import { useLanguage } from '../../ui_language/LanguageProvider';
import { ConfirmDialog } from './ConfirmDialog';
import { kitTexts } from '../kit.texts';

type DiscardQuestionProps = { onCancel: () => void; onConfirm: () => void };

/** Asks before what was typed is thrown away. */
export function DiscardQuestion(props: DiscardQuestionProps) {
  const texts = kitTexts(useLanguage().language);
  return (
    <ConfirmDialog {...props} title={texts.discard} action={texts.discardAction}>
      {null}
    </ConfirmDialog>
  );
}
