import { useState } from 'react';
import type { DesignConfig, PresentationBundle } from '../../foundation/records/presentation';
import { preloadable } from '../../foundation/widgets/preloadable';
import { useUprightStage } from './useUprightStage';

/** Slides, their styles and their engine come when a deck is about to be shown. */
export const DeckViewer = preloadable(
  async () => (await import('../viewer/PresentationViewer')).PresentationViewer,
);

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
  const uprightStage = useUprightStage();
  return (
    <div className="DeckStage">
      <DeckViewer
        title={bundle.title}
        slides={bundle.slides}
        revealConfig={{ ...uprightStage, ...bundle.reveal_config }}
        design={design ?? bundle.design_config}
        activeSlideIndex={slideIndex}
        displayMode="slideshow"
        onSlideChange={setSlideIndex}
      />
    </div>
  );
}
