import { detailText } from '../../foundation/api/failures';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { PresentationItem } from '../../foundation/records/presentation';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Download, Play, Save, X } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import type { SlideshowDeck } from '../decks/PresentationSlideshow';
import { presentationTexts } from '../decks/presentations.texts';
import type { PresentationDownload } from '../export/usePresentationDownload';
import type { DeckEditor } from './DeckEditor';
import { previewEditorTexts } from './previewEditor.texts';

type EditorBarProps = {
  editor: DeckEditor;
  item: PresentationItem;
  language: UiLanguage;
  download: PresentationDownload;
  onSlideshow: (deck: SlideshowDeck) => void;
};

export function EditorBar({ editor, item, language, download, onSlideshow }: EditorBarProps) {
  const texts = previewEditorTexts[language];
  const common = presentationTexts[language];
  const deck = useStore(editor.deck);
  const { status } = useStore(editor.saving);
  /** As it stands here. Until it has come, there is nothing to save or play. */
  const shown = deck.status === 'open' ? { bundle: deck.bundle, design: deck.design } : null;
  return (
    <header className="DeckEditor-bar">
      <div className="DeckEditor-titles">
        <h2 className="DeckEditor-title Truncate">{item.ai_title || item.title}</h2>
        <p className="DeckEditor-caption Truncate">{texts.previewLabel}</p>
      </div>
      {shown && <SaveStatePill editor={editor} language={language} />}
      <Button
        className="DeckEditor-download"
        variant="ghost"
        icon={Download}
        busy={download.downloadingId !== null}
        onClick={() => void download.downloadPresentationPptx(item, shown?.bundle, shown?.design)}
      >
        {common.download}
      </Button>
      {shown && (
        <>
          <Button
            className="DeckEditor-play"
            icon={Play}
            onClick={() =>
              onSlideshow({ item, ...shown, startSlide: editor.selectedSlide.getSnapshot() })
            }
          >
            {common.slideshow}
          </Button>
          <Button
            className="DeckEditor-save"
            variant="primary"
            icon={Save}
            busy={status === 'saving'}
            disabled={status === 'saved'}
            onClick={() => void editor.savePresentationEdits()}
          >
            {status === 'saving' ? texts.savingDesign : texts.saveDesign}
          </Button>
        </>
      )}
      <IconButton icon={X} label={common.close} onClick={editor.requestClosePreview} />
    </header>
  );
}

const saveHues = { saved: 'green', dirty: 'amber', saving: 'amber', failed: 'red' } as const;

function SaveStatePill({ editor, language }: Pick<EditorBarProps, 'editor' | 'language'>) {
  const texts = previewEditorTexts[language];
  const saving = useStore(editor.saving);
  const words = {
    saved: texts.savedChanges,
    dirty: texts.unsavedDesign,
    saving: texts.savingDesign,
  };
  const look = { className: 'DeckEditor-state', role: 'status', hue: saveHues[saving.status] };
  return (
    <Pill {...look}>
      {saving.status === 'failed'
        ? detailText(saving.failure, texts.saveError)
        : words[saving.status]}
    </Pill>
  );
}
