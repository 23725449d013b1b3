import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage';
import { applyRevealDesign } from '../../src/presentations/slides/revealDesign';
import { layoutVariants } from '../../src/presentations/slides/layouts';
import { TemplateSlide } from '../../src/presentations/slides/TemplateSlide';
import { fitShownSlides } from '../../src/presentations/viewer/fitSlide';
import { frameBackground } from '../../src/presentations/viewer/frameBackground';
import { type SampleContent, sampleSlide } from './sampleSlides';

type SlideSheetProps = {
  layout: keyof typeof layoutVariants;
  language: UiLanguage;
  theme: string;
  content: SampleContent;
  /** Of items on a slide: three beside each other. */
  counts: number[];
};

const columnCount = 3;
const gapPx = 16;

/** What the slide engine tells the style sheet about the box of a slide. */
function boxStyle(): CSSProperties {
  const { innerWidth, innerHeight } = window;
  const isPhone = innerWidth <= 860;
  const width = isPhone ? innerWidth : Math.floor(innerWidth / columnCount) - gapPx;
  const height = isPhone ? innerHeight : (width * 9) / 16;
  return {
    '--viewport-width': `${width}px`,
    '--viewport-height': `${height}px`,
    '--slide-scale': width / 1920,
  } as CSSProperties; // React's type knows no custom properties
}

/** All designs of a layout with few and many items, side by side, as the viewer would show them. */
export function SlideSheet({ layout, language, theme, content, counts }: SlideSheetProps) {
  const sheet = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const element = sheet.current;
    if (!element) return;
    applyRevealDesign(element, null);
    // Asks for the fonts that the slides need.
    fitShownSlides(element);
    void document.fonts.ready.then(() => {
      fitShownSlides(element);
      element.dataset.ready = 'true';
    });
  }, []);
  const design = { backgroundPreset: theme };
  const slides = layoutVariants[layout].flatMap((variant, row) =>
    counts.map((count) =>
      sampleSlide(language, { index: row * 10 + count, layout, variant, count, content }),
    ),
  );
  return (
    <div className="SlideSheet velmio-presentation-slideshow" ref={sheet} style={boxStyle()}>
      {slides.map((slide) => (
        <figure key={slide.index}>
          <div className="reveal velmio-reveal-viewer" style={frameBackground(design)}>
            <div className="slides">
              <TemplateSlide slide={slide} total={12} variantSalt="" slideDesign={design} />
            </div>
          </div>
          <figcaption>{`${slide.variant} · ${slide.index % 10}`}</figcaption>
        </figure>
      ))}
    </div>
  );
}
