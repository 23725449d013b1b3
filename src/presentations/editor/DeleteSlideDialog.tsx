import { detailText } from '../../foundation/api/failures';
import { twoDigits } from '../../foundation/format/twoDigits';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import type { DeckEditor, SlideDialog } from './DeckEditor';
import { previewEditorTexts } from './previewEditor.texts';

type DeleteSlideDialogProps = { editor: DeckEditor; dialog: SlideDialog; language: UiLanguage };

export function DeleteSlideDialog({
  editor,
  dialog: { slide, isBusy, failure },
  language,
}: DeleteSlideDialogProps) {
  const texts = previewEditorTexts[language];
  return (
    <ConfirmCard
      title={texts.deleteSlideTitle}
      subject={`Slide ${twoDigits(slide.index)} - ${slide.title}`}
      error={failure === null ? null : detailText(failure, texts.deleteSlideError)}
      busy={isBusy}
      cancelLabel={texts.deleteSlideCancel}
      focusCancel
      confirmLabel={isBusy ? texts.deletingSlide : texts.deleteSlideConfirm}
      closeOn={{ backdrop: true }}
      onCancel={editor.closeDialog}
      onConfirm={() => void editor.deletePresentationSlide()}
    >
      {texts.deleteSlideDescription}
    </ConfirmCard>
  );
}
