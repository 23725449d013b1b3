import { useState } from 'react';
import type { DesignConfig, PresentationBundle } from '../../foundation/records/presentation';
import { preloadable } from '../../foundation/widgets/preloadable';
import { slidePreviewBackground } from '../editing/slidePreviewBackground';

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

/** A deck as large as the window allows. What is left of it continues the slide. */
export function DeckStage({ bundle, design, startSlide }: DeckStageProps) {
  const [slideIndex, setSlideIndex] = useState(startSlide ?? bundle.slides[0]?.index ?? 1);
  const shownDesign = design ?? bundle.design_config ?? undefined;
  return (
    <div className="DeckStage" style={slidePreviewBackground(shownDesign, slideIndex)}>
      <div className="DeckStage-deck">
        <DeckViewer
          title={bundle.title}
          slides={bundle.slides}
          revealConfig={bundle.reveal_config}
          design={shownDesign}
          activeSlideIndex={slideIndex}
          displayMode="slideshow"
          onSlideChange={setSlideIndex}
        />
      </div>
    </div>
  );
}
