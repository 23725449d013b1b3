import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { useCopied } from '../../foundation/widgets/useCopied';
import { presentationTexts } from '../decks/presentations.texts';
import { previewEditorTexts } from './previewEditor.texts';

type LostTextDialogProps = { text: string; language: UiLanguage; onClose: () => void };

/** The slide, item or dialog is gone in which `text` was being written. */
export function LostTextDialog({ text, language, onClose }: LostTextDialogProps) {
  const texts = previewEditorTexts[language];
  const common = presentationTexts[language];
  const { copiedId, copy } = useCopied();
  return (
    <ConfirmCard
      title={texts.lostTextTitle}
      subject={text}
      cancelLabel={common.close}
      confirmLabel={copiedId ? common.copied : texts.copyLostText}
      variant="primary"
      // It comes while somebody types: no key may close it unread.
      closeOn={{ escape: false }}
      onCancel={onClose}
      onConfirm={() => void copy(text, text)}
    >
      {texts.lostTextDescription}
    </ConfirmCard>
  );
}
