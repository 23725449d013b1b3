import { detailText } from '../../foundation/api/failures';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Download, Play, Save, X } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { presentationTexts } from '../decks/presentations.texts';
import type { SaveState } from './DeckEditor';
import { previewEditorTexts } from './previewEditor.texts';

type EditorBarProps = {
  title: string;
  /** Without a deck there is nothing to save or play. */
  hasDeck: boolean;
  saving: SaveState;
  isDownloading: boolean;
  language: UiLanguage;
  onSave: () => void;
  onDownload: () => void;
  onSlideshow: () => void;
  onClose: () => void;
};

export function EditorBar({
  title,
  hasDeck,
  saving,
  isDownloading,
  language,
  onSave,
  onDownload,
  onSlideshow,
  onClose,
}: EditorBarProps) {
  const texts = previewEditorTexts[language];
  const common = presentationTexts[language];
  const isSaving = saving.status === 'saving';
  return (
    <header className="DeckEditor-bar">
      <div className="DeckEditor-titles">
        <h2 className="DeckEditor-title">{title}</h2>
        <p className="DeckEditor-caption">{texts.previewLabel}</p>
      </div>
      {hasDeck && <SaveStatePill saving={saving} language={language} />}
      <Button
        className="DeckEditor-download"
        variant="ghost"
        icon={Download}
        busy={isDownloading}
        onClick={onDownload}
      >
        {common.download}
      </Button>
      {hasDeck && (
        <>
          <Button className="DeckEditor-play" icon={Play} onClick={onSlideshow}>
            {common.slideshow}
          </Button>
          <Button
            className="DeckEditor-save"
            variant="primary"
            icon={Save}
            busy={isSaving}
            disabled={saving.status === 'saved'}
            onClick={onSave}
          >
            {isSaving ? texts.savingDesign : texts.saveDesign}
          </Button>
        </>
      )}
      <IconButton icon={X} label={common.close} onClick={onClose} />
    </header>
  );
}

function SaveStatePill({ saving, language }: { saving: SaveState; language: UiLanguage }) {
  const texts = previewEditorTexts[language];
  const look = { className: 'DeckEditor-state', role: 'status' };
  switch (saving.status) {
    case 'failed':
      return (
        <Pill {...look} hue="red">
          {detailText(saving.failure, texts.saveError)}
        </Pill>
      );
    case 'saving':
      return (
        <Pill {...look} hue="amber">
          {texts.savingDesign}
        </Pill>
      );
    case 'dirty':
      return (
        <Pill {...look} hue="amber">
          {texts.unsavedDesign}
        </Pill>
      );
    case 'saved':
      return (
        <Pill {...look} hue="green">
          {texts.savedChanges}
        </Pill>
      );
  }
}
