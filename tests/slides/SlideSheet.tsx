import { useLayoutEffect, useRef } from 'react';
import type { UiLanguage } from '../../src/foundation/language/uiLanguage';
import { applyRevealDesign } from '../../src/presentations/slides/revealDesign';
import { layoutVariants } from '../../src/presentations/slides/layouts';
import { TemplateSlide } from '../../src/presentations/slides/TemplateSlide';
import { fitShownSlides } from '../../src/presentations/viewer/fitSlide';
import { sampleSlide } from './sampleSlides';

type SlideSheetProps = { layout: keyof typeof layoutVariants; language: UiLanguage; theme: string };

const counts = [1, 3, 6];

/** All designs of a layout with few and many items, side by side, as the viewer would show them. */
export function SlideSheet({ layout, language, theme }: SlideSheetProps) {
  const sheet = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const element = sheet.current;
    if (!element) return;
    applyRevealDesign(element, null);
    void document.fonts.ready.then(() => {
      fitShownSlides(element);
      element.dataset.ready = 'true';
    });
  }, []);
  const slides = layoutVariants[layout].flatMap((variant, row) =>
    counts.map((count) =>
      sampleSlide(language, { index: row * 10 + count, layout, variant, count }),
    ),
  );
  return (
    <div className="SlideSheet velmio-presentation-slideshow" ref={sheet}>
      {slides.map((slide) => (
        <figure key={slide.index}>
          <div className="reveal velmio-reveal-viewer">
            <div className="slides">
              <TemplateSlide
                slide={slide}
                total={12}
                variantSalt=""
                slideDesign={{ backgroundPreset: theme }}
              />
            </div>
          </div>
          <figcaption>{`${slide.variant} · ${slide.index % 10}`}</figcaption>
        </figure>
      ))}
    </div>
  );
}
