import { type ComponentProps, Suspense } from 'react';
import { ErrorBoundary } from '../../foundation/widgets/ErrorBoundary';
import { Overlay } from '../../foundation/widgets/dialogs/Overlay';
import { preloadable } from '../../foundation/widgets/preloadable';
import { DeckMessage } from '../decks/DeckMessage';
import { DeckViewer } from '../decks/DeckStage';
import { presentationTexts } from '../decks/presentations.texts';
import { DownloadFailure } from '../export/DownloadFailure';

const PreviewEditor = preloadable(async () => {
  const { loadDeckTools } = await import('../decks/deckCode');
  const { loadPreviewEditor } = await loadDeckTools();
  return (await loadPreviewEditor()).PresentationPreviewEditor;
});

/** Whoever points at a deck may open it: editor, slides and engine are then at hand. */
export const prefetchPreview = (): void => {
  Promise.all([PreviewEditor.preload(), DeckViewer.preload()]).catch(() => undefined);
};

/** The editor on its way, in sight, or in words why not. */
export function PresentationPreview(props: ComponentProps<typeof PreviewEditor>) {
  const { item, language, onClose } = props;
  const texts = presentationTexts[language];
  const title = item.ai_title || item.title;
  return (
    <ErrorBoundary
      address={item.id}
      fallback={
        <DownloadFailure
          title={title}
          text={texts.loadError}
          language={language}
          onClose={onClose}
        />
      }
    >
      <Suspense
        fallback={
          <Overlay shape="screen" aria-label={title} onClose={onClose}>
            <DeckMessage isLoading>{texts.loading}</DeckMessage>
          </Overlay>
        }
      >
        <PreviewEditor key={item.id} {...props} />
      </Suspense>
    </ErrorBoundary>
  );
}
