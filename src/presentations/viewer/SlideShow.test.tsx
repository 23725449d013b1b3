/*
 * Drives the slide show against a fake engine, on a stage whose slides are drawn by hand, with
 * fake timers in place of real waiting. A test usually draws the slides, starts the show, lets the
 * loader deliver the engine, marks that engine ready and lets the show enter; only then do its
 * listeners work. What happened is read from the engine's journal, from the list of slide numbers
 * told to the caller, and from the show's state. One test renders the real component instead, to
 * see what it passes on.
 */
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Slide } from '../../foundation/records/presentation';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { PresentationViewer } from './PresentationViewer';
import { viewerTexts } from './PresentationViewer.texts';
import type { OpenSlideEngine, SlideEngine } from './slideEngine';
import type { ShownDeck } from './shownDeck';
import { SlideShow } from './SlideShow';

const slideAt = (index: number, title = `Slide ${index}`): Slide => ({
  index,
  title,
  type: 'Plan',
  layout: 'split',
});

const told: number[] = [];
/**
 * The numbers have a gap, so that a slide's number can't pass for its place: slide 5 stands at
 * place 2.
 */
const deck: ShownDeck = {
  title: 'Deck',
  slides: [slideAt(1), slideAt(2), slideAt(5)],
  design: {},
  revealConfig: {},
  displayMode: 'preview',
  activeSlideIndex: undefined,
  onSlideChange: (index) => told.push(index),
};

/** Turns slides as the real one does and keeps a journal. */
class FakeEngine implements SlideEngine {
  readonly calls: string[] = [];
  readonly stage: HTMLElement;
  /**
   * Place across, place down and uncovered step; -1 means that no step is uncovered yet.
   */
  place = { h: 0, v: 0, f: -1 };
  markReady = () => {};
  /**
   * Must come after `markReady`: the executor runs at once and puts the resolver there, which a
   * later initializer would overwrite with the empty function.
   */
  readonly ready = new Promise<void>((resolve) => {
    this.markReady = resolve;
  });

  constructor(stage: HTMLElement) {
    this.stage = stage;
  }

  /**
   * The event goes out synchronously and only when the place across changes, so the show has told
   * its caller by the time this returns.
   */
  readonly slide = (h = 0, _v?: number, f = -1) => {
    this.calls.push(`slide ${h} ${f}`);
    const isOther = h !== this.place.h;
    this.place = { h, v: 0, f };
    if (isOther) this.stage.dispatchEvent(new Event('slidechanged'));
  };
  /**
   * The step is read from the markup at the time of the call, so it matters whether the show asks
   * before or after it marks the steps anew.
   */
  readonly getIndices = () => {
    // Raw marks of a design would be taken for steps.
    const marked = this.stage
      .querySelector('.current-fragment')
      ?.getAttribute('data-fragment-index');
    return marked ? { ...this.place, f: Number(marked) } : this.place;
  };
  readonly navigateFragment = (f = 0) => this.calls.push(`step ${f}`) > 0;
  readonly syncSlide = () => void this.calls.push('syncSlide');
  readonly sync = () => void this.calls.push('sync');
  readonly destroy = () => void this.calls.push('destroy');
  readonly layout = () => {};
  readonly next = () => this.slide(this.place.h + 1);
  readonly prev = () => this.slide(this.place.h - 1);
}

const engines: FakeEngine[] = [];
const open: OpenSlideEngine = (stage) => {
  const engine = new FakeEngine(stage);
  engines.push(engine);
  return { engine, ready: engine.ready };
};

const stage = document.createElement('div');

/** Draws the slides as React would, each with three steps. */
function draw({ slides }: Pick<ShownDeck, 'slides'>): void {
  const step = '<p class="velmio-reveal-item"></p>';
  const drawn = slides.map(
    ({ index }) =>
      `<section><div data-velmio-slide-index="${index}" class="velmio-reveal-manual">${step.repeat(3)}</div></section>`,
  );
  stage.innerHTML = `<div class="slides">${drawn.join('')}</div>`;
}

let show: SlideShow;

beforeEach(() => {
  vi.useFakeTimers();
  // The show waits for the fonts before it uncovers the deck; here they are ready from the start.
  Object.defineProperty(document, 'fonts', {
    configurable: true,
    value: { ready: Promise.resolve() },
  });
  told.length = 0;
  engines.length = 0;
  document.body.append(stage);
  show = new SlideShow(async () => open);
});

afterEach(() => {
  // Comes first, while the timers are still the fake ones its frames were requested from, and
  // while the stage is still in the document: from a detached stage `dispose` would take all
  // elements apart.
  show.dispose();
  vi.useRealTimers();
  vi.restoreAllMocks();
  stage.remove();
});

/**
 * Long enough for pending promises and a few animation frames, yet far below the show's limits of
 * one and ten seconds.
 */
const settle = () => vi.advanceTimersByTimeAsync(50);

async function startShow(shown: ShownDeck = deck): Promise<FakeEngine> {
  draw(shown);
  show.start(stage, shown);
  await settle();
  // Exists only after the first wait, because the show loads its engine asynchronously. The second
  // wait lets it enter the deck.
  const engine = engines.at(-1)!;
  engine.markReady();
  await settle();
  return engine;
}

it('opens at the wanted slide, goes where its caller wants, and tells where it is', async () => {
  const engine = await startShow({ ...deck, activeSlideIndex: 5 });
  expect(show.state.getSnapshot()).toEqual({ status: 'shown', slideIndex: 5 });
  expect([engine.place.h, told]).toEqual([2, [5]]);
  show.follow({ ...deck, activeSlideIndex: 2 });
  // No slide has the number 77, so the engine stays at place 1 and the caller hears nothing
  // further.
  show.follow({ ...deck, activeSlideIndex: 77 });
  expect([engine.place.h, told]).toEqual([1, [5, 2]]);
});

it('hears at once which slide was chosen: a start would speak of the one before', () => {
  // Replaced by a stub that records the calls, since only what the component hands over counts
  // here. The deck itself may lag behind as a deferred value, but the chosen slide must not.
  const follow = vi.spyOn(SlideShow.prototype, 'follow').mockReturnValue();
  const root = createRoot(stage);
  for (const activeSlideIndex of [1, 5]) {
    flushSync(() =>
      root.render(
        <LanguageProvider>
          <PresentationViewer {...deck} activeSlideIndex={activeSlideIndex} />
        </LanguageProvider>,
      ),
    );
  }
  expect(follow.mock.lastCall?.[0]).toMatchObject({ activeSlideIndex: 5 });
  root.unmount();
});

it('keeps engine, slide and uncovered steps while the shown slide is being written', async () => {
  const design = { slides: { '1': { revealMode: 'manual', itemOrder: [1, 4, 9] } } };
  const engine = await startShow({ ...deck, design });
  const steps = stage.querySelectorAll('.velmio-reveal-item');
  // What the engine makes of the steps 1, 4 and 9 when two of them are uncovered.
  steps.forEach((step, place) => step.setAttribute('data-fragment-index', `${place}`));
  steps[1]!.classList.add('visible', 'current-fragment');
  // Forgets the calls of the start, so that only those caused by the edit are counted.
  engine.calls.length = 0;

  const written = { ...deck, design, slides: [slideAt(1, 'New'), ...deck.slides.slice(1)] };
  show.follow(written);
  // The second step carries index 1, hence "step 1". Had the show read it after marking the slide
  // anew, a number from the design's 1, 4, 9 could have come out instead.
  expect(engine.calls).toEqual(['syncSlide', 'step 1']);

  // Equal content in new objects must not count as an edit. The handler is left out because
  // `structuredClone` throws on functions.
  show.follow(structuredClone({ ...written, onSlideChange: undefined }));
  expect(engine.calls).toHaveLength(2);
  expect(engines).toHaveLength(1);
});

it.each<[string, Partial<ShownDeck>, number]>([
  ['a slide more', { slides: [...deck.slides, slideAt(6)] }, 2],
  [
    'another layout',
    { slides: [{ ...slideAt(1), layout: 'timeline' }, ...deck.slides.slice(1)] },
    2,
  ],
  ['other options', { revealConfig: { controls: false } }, 2],
  [
    'another type and template',
    { slides: [{ ...slideAt(1), type: 'Idea', variant: 'process_map' }, ...deck.slides.slice(1)] },
    1,
  ],
  ['another handler', { onSlideChange: () => {} }, 1],
])('begins anew only where it must: %s', async (_change, fields, expected) => {
  const engine = await startShow();
  // Drawn before `follow`, the order in which the component does it: the show works on the
  // sections that already stand on the stage.
  draw({ ...deck, ...fields });
  show.follow({ ...deck, ...fields });
  await settle();
  // One engine means that the first was kept; two mean that it was destroyed and another opened.
  expect(engines).toHaveLength(expected);
  expect(engine.calls.includes('destroy')).toBe(expected === 2);
});

it('lets nothing of a start reach the screen that was overtaken by the next, or by the end', async () => {
  draw(deck);
  show.start(stage, deck);
  await settle();
  const more = { ...deck, slides: [...deck.slides, slideAt(6)] };
  draw(more);
  show.follow(more);
  await settle();
  const [first, second] = engines;
  // The first run was aborted when the slide was added, so its engine getting ready changes
  // nothing.
  first!.markReady();
  await settle();
  expect(show.state.getSnapshot()).toMatchObject({ status: 'loading' });
  second!.markReady();
  await settle();
  expect(show.state.getSnapshot()).toMatchObject({ status: 'shown' });

  show.start(stage, deck);
  // Comes before the loader has answered. The start finds itself aborted after that wait and opens
  // no third engine.
  show.dispose();
  await settle();
  expect(engines).toHaveLength(2);
  told.length = 0;
  second!.next();
  stage.dispatchEvent(new WheelEvent('wheel', { deltaY: 100 }));
  expect(told).toEqual([]);
});

it.each([
  ['without slides', { ...deck, slides: [] }, async () => open, viewerTexts.noSlides],
  ['when the engine has reasons', deck, () => Promise.reject(new Error('No room')), 'No room'],
  ['when it never gets ready', deck, async () => open, viewerTexts.failed],
])('says what is wrong %s', async (_case, shown, load, message) => {
  show = new SlideShow(load);
  draw(shown);
  show.start(stage, shown);
  // Past the ten seconds that an engine has to get ready. The other two cases fail long before.
  await vi.advanceTimersByTimeAsync(11_000);
  expect(show.state.getSnapshot()).toMatchObject({ status: 'failed', message });
});

it('takes one step for a flick of the wheel', async () => {
  const engine = await startShow();
  const turn = (deltaY: number) => stage.dispatchEvent(new WheelEvent('wheel', { deltaY }));
  // Three events without a pause turn one slide only, from place 0 to 1.
  [30, 90, 60].forEach(turn);
  expect(engine.place.h).toBe(1);
  await vi.advanceTimersByTimeAsync(520);
  // After the pause the wheel counts again: -23 leaves the deck where it is, and the -24 that
  // follows turns it back to place 0.
  turn(-23);
  expect(engine.place.h).toBe(1);
  turn(-24);
  expect(engine.place.h).toBe(0);
});
