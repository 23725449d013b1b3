import './DeckStage.css';
import { useState } from 'react';
import type { DesignConfig, PresentationBundle } from '../../foundation/records/presentation';
import { preloadable } from '../../foundation/widgets/preloadable';

/** Slides, their styles and their engine come when a deck is about to be shown. */
export const DeckViewer = preloadable(async () => {
  // The viewer asks for the engine by itself, but only once the slides are there.
  import('reveal.js').catch(() => undefined);
  return (await import('./deckCode')).PresentationViewer;
});

type DeckStageProps = {
  bundle: PresentationBundle;
  /** Unsaved changes included; the deck's own without it. */
  design?: DesignConfig;
  /** Number of the slide to begin with. */
  startSlide?: number;
};

/** A deck that fills the window. What the slides leave free continues the one on screen. */
export function DeckStage({ bundle, design, startSlide }: DeckStageProps) {
  const [slideIndex, setSlideIndex] = useState(startSlide ?? bundle.slides[0]?.index ?? 1);
  return (
    <div className="DeckStage">
      <DeckViewer
        title={bundle.title}
        slides={bundle.slides}
        revealConfig={bundle.reveal_config}
        design={design ?? bundle.design_config}
        activeSlideIndex={slideIndex}
        displayMode="slideshow"
        onSlideChange={setSlideIndex}
      />
    </div>
  );
}
