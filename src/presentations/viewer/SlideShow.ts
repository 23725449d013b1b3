import type { Slide } from '../../foundation/records/presentation';
import { systemClock } from '../../foundation/clock';
import { keepEqual } from '../../foundation/stores/keepEqual';
import { Store } from '../../foundation/stores/Store';
import { applyRevealDesign, updateRevealProgress } from '../slides/revealDesign';
import { slideDesignFor } from '../slides/themes';
import { listStage, turnsSlides } from './deckKeys';
import { followWheel } from './deckWheel';
import { fitShownSlides } from './fitSlide';
import { viewerTexts } from './PresentationViewer.texts';
import { engineOptions, loadSlideEngine } from './slideEngine';
import type { SlideEngine } from './slideEngine';
import { isOtherShow, type ShownDeck } from './shownDeck';
import { showNewestStep } from './slideScroller';
import { within } from './within';

type SlideShowState = {
  status: 'loading' | 'shown' | 'failed';
  /** The one on stage, or about to be. */
  slideIndex: number | undefined;
  /** What to tell when it failed. */
  message?: string;
};

const engineStartLimitMs = 10_000;
const fontsLimitMs = 1000;
/** A full-screen box settles after it has opened. */
const settlingMs = [120, 360];

/** Apart from the show, whose deck the engine would never let go of. */
const keysOn = (stage: HTMLElement) => (event: KeyboardEvent) => turnsSlides(stage, event);

/** The engine's troubles must not take the deck off the screen. */
function attempt(run: () => void): void {
  try {
    run();
  } catch {
    // What is shown stays.
  }
}

/**
 * The slide engine on one stage: starts it, keeps it on the wanted slide and in step with edits, and ends
 * it. Owns no markup, save the marks of the reveal steps.
 */
export class SlideShow {
  readonly state = new Store<SlideShowState>({ status: 'loading', slideIndex: undefined });
  readonly #loadEngine: typeof loadSlideEngine;
  #stage: HTMLElement | null = null;
  #deck: ShownDeck | null = null;
  #engine: SlideEngine | null = null;
  /** Ends whatever belongs to the stage, and whatever belongs to the engine on it. */
  #shown = new AbortController();
  #run = new AbortController();
  #frame = 0;
  /** Where the deck stands or is to stand. */
  #wanted: number | undefined;

  constructor(loadEngine = loadSlideEngine) {
    this.#loadEngine = loadEngine;
  }

  /** Shows the slides that stand on the stage. Call `dispose` before the stage goes. */
  start(stage: HTMLElement, deck: ShownDeck): void {
    this.dispose();
    this.#shown = new AbortController();
    const { signal } = this.#shown;
    this.#stage = stage;
    this.#deck = deck;
    this.#wanted = deck.activeSlideIndex ?? deck.slides[0]?.index;
    listStage(stage, signal);
    window.addEventListener('resize', this.layout, { signal });
    const observer = new ResizeObserver(this.layout);
    observer.observe(stage);
    signal.addEventListener('abort', () => observer.disconnect());
    void this.#begin(stage);
  }

  /** Call it whenever the stage was drawn again. Most calls find nothing to do. */
  follow(next: ShownDeck): void {
    const before = this.#deck;
    const stage = this.#stage;
    if (!before || !stage) return;
    const deck = keepEqual(before, next);
    this.#deck = deck;
    if (deck.activeSlideIndex !== before.activeSlideIndex) {
      this.#wanted = deck.activeSlideIndex ?? this.#wanted;
      this.state.patch({ slideIndex: this.#wanted });
    }
    if (isOtherShow(before, deck)) {
      void this.#begin(stage);
      return;
    }
    if (deck.slides !== before.slides || deck.design !== before.design) {
      attempt(() => this.#reread(stage, before, deck));
    }
    attempt(() => this.#goToWanted());
  }

  /** Fits the deck into its box, once a frame however often it is called. */
  readonly layout = (): void => {
    cancelAnimationFrame(this.#frame);
    this.#frame = requestAnimationFrame(this.#layoutNow);
  };

  readonly dispose = (): void => {
    this.#shown.abort();
    this.#end();
    cancelAnimationFrame(this.#frame);
    // One timer of the engine never ends, and holds on to some elements of the deck. Taken apart, they
    // no longer hold all others.
    if (this.#stage?.isConnected === false) {
      for (const element of [this.#stage, ...this.#stage.querySelectorAll('*')]) element.remove();
    }
    this.#stage = null;
  };

  #end(): void {
    this.#run.abort();
    this.#engine = null;
  }

  async #begin(stage: HTMLElement): Promise<void> {
    this.#end();
    const run = new AbortController();
    this.#run = run;
    const { signal } = run;
    this.state.set({ status: 'loading', slideIndex: this.#wanted });
    try {
      if (!this.#deck?.slides.length) throw new Error(viewerTexts.noSlides);
      const openEngine = await this.#loadEngine();
      if (signal.aborted) return;
      const begun = this.#deck;
      applyRevealDesign(stage, begun.design);
      const { engine, ready } = openEngine(stage, {
        ...engineOptions(begun.revealConfig),
        keyboardCondition: keysOn(stage),
      });
      signal.addEventListener('abort', () => attempt(() => engine.destroy()));
      await within(engineStartLimitMs, ready);
      if (signal.aborted) return;
      this.#engine = engine;
      attempt(() => this.#reread(stage, begun, this.#deck ?? begun));
      await this.#enter(stage, engine, signal);
      if (!signal.aborted) this.state.patch({ status: 'shown' });
    } catch (failure) {
      if (signal.aborted) return;
      this.dispose();
      const message = failure instanceof Error ? failure.message : '';
      this.state.patch({ status: 'failed', message: message || viewerTexts.failed });
    }
  }

  /** Goes to the wanted slide while the cover still lies over the deck, and from then on listens. */
  async #enter(stage: HTMLElement, engine: SlideEngine, signal: AbortSignal): Promise<void> {
    const slides = stage.querySelector('.slides');
    slides?.classList.add('no-transition');
    this.#layoutNow();
    const follow = () => this.#followProgress(stage);
    stage.addEventListener('slidechanged', this.#tell, { signal });
    stage.addEventListener('fragmentshown', follow, { signal });
    stage.addEventListener('fragmentshown', () => showNewestStep(stage), { signal });
    stage.addEventListener('fragmenthidden', follow, { signal });
    followWheel(stage, (direction) => engine[direction](), signal);
    this.#tell();
    if (this.#deck?.displayMode === 'slideshow') {
      for (const delayMs of settlingMs) {
        signal.addEventListener('abort', systemClock.after(delayMs, this.layout));
      }
    }
    // Texts of other widths would break their lines anew before everybody's eyes.
    await within(fontsLimitMs, document.fonts.ready).catch(() => {});
    if (signal.aborted) return;
    this.#layoutNow();
    requestAnimationFrame(() => {
      slides?.classList.remove('no-transition');
      this.layout();
    });
  }

  readonly #layoutNow = (): void => {
    const stage = this.#stage;
    if (!stage || !this.#engine) return;
    attempt(() => this.#engine?.layout());
    attempt(() => this.#goToWanted());
    fitShownSlides(stage);
  };

  #goToWanted(): void {
    const place = this.#deck?.slides.findIndex(({ index }) => index === this.#wanted) ?? -1;
    if (place < 0 || this.#engine?.getIndices().h === place) return;
    this.#engine?.slide(place, 0);
  }

  readonly #tell = (): void => {
    const deck = this.#deck;
    const stage = this.#stage;
    if (!deck || !stage) return;
    const slide = deck.slides[this.#engine?.getIndices().h ?? 0] ?? deck.slides[0];
    fitShownSlides(stage);
    this.#followProgress(stage);
    stage.querySelector('.present .velmio-slide-shell')?.scrollTo(0, 0);
    if (!slide?.index) return;
    this.#wanted = slide.index;
    this.state.patch({ slideIndex: slide.index });
    deck.onSlideChange?.(slide.index);
  };

  #followProgress(stage: HTMLElement): void {
    requestAnimationFrame(() => {
      if (this.#stage === stage) updateRevealProgress(stage);
    });
  }

  /** Brings edited slides to the engine, which stays where it is, down to the uncovered steps. */
  #reread(stage: HTMLElement, before: ShownDeck, deck: ShownDeck): void {
    const isEdited = (slide: Slide, place: number) =>
      slide !== before.slides[place] ||
      slideDesignFor(deck.design, slide.index) !== slideDesignFor(before.design, slide.index);
    const sections = stage.querySelectorAll<HTMLElement>('.slides > section');
    const edited = [...sections].filter((_, place) => isEdited(deck.slides[place]!, place));
    if (edited.length === 0) return;
    const engine = this.#engine;
    // Read first: the engine counts steps without gaps, the design with them.
    const { h, f } = engine?.getIndices() ?? {};
    for (const section of edited) applyRevealDesign(section, deck.design);
    const [first] = edited;
    if (engine && h !== undefined && first) {
      // Writing on the shown slide happens key by key; all slides are read only where it matters.
      if (edited.length === 1 && first === sections[h]) {
        engine.syncSlide(first);
        engine.navigateFragment(f ?? 0);
      } else {
        engine.sync();
        engine.slide(h, 0, f ?? 0);
      }
    }
    // Measured here, the browser would lay out the page once more than it must.
    requestAnimationFrame(() => edited.forEach(fitShownSlides));
    this.#followProgress(stage);
  }
}
