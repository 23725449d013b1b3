import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useStore } from '../../foundation/stores/Store';
import type { DeckEditor } from './DeckEditor';
import { PresentationPropertiesPanel } from './panel/PresentationPropertiesPanel';

type EditorPanelProps = { editor: DeckEditor; language: UiLanguage; canManage: boolean };

/** The panel beside the deck that `editor` has open. */
export function EditorPanel({ editor, language, canManage }: EditorPanelProps) {
  const deck = useStore(editor.deck);
  const selectedSlide = useStore(editor.selectedSlide);
  const written = useStore(editor.written);
  const lostSlides = useStore(editor.lostSlides);
  if (deck.status !== 'open') return null;
  return (
    <PresentationPropertiesPanel
      language={language}
      bundle={deck.bundle}
      selectedSlideIndex={selectedSlide}
      design={deck.design}
      canEditContent={canManage}
      canAddSlide={canManage}
      canDeleteSlide={canManage}
      written={written}
      lostSlides={lostSlides}
      onSelectSlide={editor.selectSlide}
      onFollowSlide={editor.followSlide}
      onUpdateSlide={editor.updateSlide}
      onUpdateContent={editor.updateContent}
      onLoseText={editor.keepLostText}
      onApplyAll={editor.applyAll}
      onBeginWriting={editor.beginWriting}
      onEndWriting={editor.endWriting}
      onRequestAddSlide={editor.requestAddSlide}
      onRequestDeleteSlide={editor.requestDeleteSlide}
    />
  );
}
