/*
 * Mounts one of two test pages into the element `slides`: a deck in the real viewer if
 * `window.deck` was set before this script ran, otherwise a sheet of sample slides described by
 * the query string. The deck page keeps the viewer's props in state, and slide changes in the
 * viewer and outside calls of `window.changeDeck` go through the same merge.
 */
import '../../src/pages/index.css';
import '../../src/foundation/styles/eastAsianFonts.css';
import '../../src/presentations/slides/styles/slides.css';
import './slides.css';
import { StrictMode, useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { LanguageProvider } from '../../src/foundation/ui_language/LanguageProvider';
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage';
import type { layoutVariants } from '../../src/presentations/slides/layouts';
import {
  PresentationViewer,
  type PresentationViewerProps,
} from '../../src/presentations/viewer/PresentationViewer';
import type { SampleContent } from './sampleSlides';
import { SlideSheet } from './SlideSheet';

declare global {
  interface Window {
    /** Set before the page loads. */
    deck?: PresentationViewerProps;
    /** Lays fields over what the viewer gets. */
    changeDeck: (fields: Partial<PresentationViewerProps>) => void;
  }
}

/** A deck with a control beside it, as its owner's screen has them. */
function DeckPage({ deck }: { deck: PresentationViewerProps }) {
  const [props, setProps] = useState(deck);
  // Merges into the newest state, not the rendered props, so two calls before the next render both
  // count.
  const change = (fields: Partial<PresentationViewerProps>) =>
    setProps((before) => ({ ...before, ...fields }));
  // Publishing once is enough, since `change` relies only on the state setter, which stays the
  // same between renders. Callers must wait until the deck is mounted.
  useEffect(() => {
    window.changeDeck = change;
  }, []);
  return (
    <>
      <header>
        <output aria-label="Slide">{props.activeSlideIndex}</output>
        <select aria-label="Font">
          <option>Inter</option>
          <option>Georgia</option>
        </select>
      </header>
      <section>
        <PresentationViewer
          {...props}
          onSlideChange={(activeSlideIndex) => change({ activeSlideIndex })}
        />
      </section>
    </>
  );
}

/**
 * `counts=3+6` is read as "3 6" and becomes [3, 6]. `layout` has no default and must be a key of
 * `layoutVariants`.
 */
const query = new URLSearchParams(window.location.search);

createRoot(document.getElementById('slides')!).render(
  <StrictMode>
    <LanguageProvider>
      {window.deck ? (
        <DeckPage deck={window.deck} />
      ) : (
        <SlideSheet
          layout={query.get('layout') as keyof typeof layoutVariants}
          language={(query.get('language') ?? 'en') as UiLanguage}
          theme={query.get('theme') ?? ''}
          content={(query.get('content') ?? 'plain') as SampleContent}
          counts={(query.get('counts') ?? '1').split(' ').map(Number)}
        />
      )}
    </LanguageProvider>
  </StrictMode>,
);
