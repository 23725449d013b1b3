import {
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { DesignConfig, Slide } from '../../foundation/records/presentation';
import { keepEqual } from '../../foundation/stores/keepEqual';
import { useStore } from '../../foundation/stores/Store';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { classNames } from '../../foundation/widgets/classNames';
import { CircleAlert } from '../../foundation/widgets/icons';
import { Spinner } from '../../foundation/widgets/Spinner';
import '../slides/styles/slides.css';
import { TemplateSlide } from '../slides/TemplateSlide';
import { slideDesignFor } from '../slides/themes';
import { frameBackground } from './frameBackground';
import { arrowTexts, viewerTexts } from './PresentationViewer.texts';
import { isOtherShow } from './shownDeck';
import { SlideShow } from './SlideShow';

export type PresentationViewerProps = {
  /** The deck's title names the stage and chooses the templates of slides that name none. */
  title: string;
  slides: readonly Slide[];
  /** Options of the slide engine, laid over those of the viewer. */
  revealConfig?: Record<string, unknown> | null;
  design?: DesignConfig | null;
  /** Number of the slide to be shown; not its place in the list. */
  activeSlideIndex?: number;
  displayMode?: 'preview' | 'slideshow';
  className?: string;
  onSlideChange?: (slideIndex: number) => void;
};

/** The same object while its content is the same. */
function useKept<Data>(data: Data): Data {
  const [last, keep] = useState(data);
  const kept = keepEqual(last, data);
  if (kept !== last) keep(kept);
  return kept;
}

/** Shows a deck on a stage that fits any box. */
export function PresentationViewer({
  title,
  slides,
  revealConfig,
  design,
  activeSlideIndex,
  displayMode = 'preview',
  className,
  onSlideChange,
}: PresentationViewerProps) {
  const newest = useKept({
    title,
    slides,
    revealConfig: revealConfig ?? {},
    design: design ?? {},
    displayMode,
  });
  // A deck takes longer to draw than a letter to type: the field comes first. Nothing but edits may wait.
  const drawn = useDeferredValue(newest);
  const deck = isOtherShow(drawn, newest) ? newest : drawn;
  const [show] = useState(() => new SlideShow());
  const state = useStore(show.state);
  const stage = useRef<HTMLDivElement>(null);

  // At once: whoever has chosen a slide must not hear of the one before.
  const shown = { ...deck, activeSlideIndex, onSlideChange };
  const start = useEffectEvent((element: HTMLElement) => show.start(element, shown));
  useEffect(() => {
    if (stage.current) start(stage.current);
    return show.dispose;
  }, [show]);
  // Before the browser paints: new elements of a slide don't know their reveal step yet.
  useLayoutEffect(() => show.follow(shown));

  const isShown = state.status === 'shown';
  const arrows = arrowTexts[useLanguage().language];
  useEffect(() => {
    if (!isShown || !stage.current) return;
    stage.current.querySelector('.navigate-left')?.setAttribute('aria-label', arrows.previous);
    stage.current.querySelector('.navigate-right')?.setAttribute('aria-label', arrows.next);
  }, [isShown, arrows]);
  useEffect(() => {
    // A slide show is there to be turned. Whoever has gone to another control already stays there.
    if (isShown && displayMode === 'slideshow' && document.activeElement?.contains(stage.current)) {
      stage.current?.focus({ preventScroll: true });
    }
  }, [isShown, displayMode]);

  const onStage = state.slideIndex ?? activeSlideIndex ?? deck.slides[0]?.index ?? 1;
  const frame = frameBackground(slideDesignFor(deck.design, onStage));
  if (state.status === 'failed') {
    return (
      <div
        className={classNames('velmio-presentation-error', className)}
        role="alert"
        style={frame}
      >
        <CircleAlert size={28} aria-hidden />
        <p>{state.message}</p>
      </div>
    );
  }
  return (
    <div
      className={classNames(
        `velmio-presentation-viewer velmio-presentation-${displayMode}`,
        className,
      )}
      style={frame}
    >
      {!isShown && (
        <output className="velmio-presentation-cover" style={frame}>
          <Spinner size={28} />
          {viewerTexts.loading}
        </output>
      )}
      <div
        ref={stage}
        className="reveal velmio-reveal-viewer"
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- Arrow keys turn its slides.
        tabIndex={0}
        role="application"
        aria-label={title}
        style={frame}
      >
        <div className="slides">
          {deck.slides.map((slide) => (
            <TemplateSlide
              key={slide.index}
              slide={slide}
              total={deck.slides.length}
              variantSalt={deck.title}
              slideDesign={slideDesignFor(deck.design, slide.index)}
            />
          ))}
        </div>
      </div>
    </div>
  );
}
