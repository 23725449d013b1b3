import type { RevealApi, RevealConfig } from 'reveal.js';

export type SlideEngine = Pick<
  RevealApi,
  | 'destroy'
  | 'layout'
  | 'sync'
  | 'syncSlide'
  | 'slide'
  | 'navigateFragment'
  | 'next'
  | 'prev'
  | 'getIndices'
>;

/** `ready` never settles when the engine is destroyed before. */
export type OpenSlideEngine = (
  stage: HTMLElement,
  options: RevealConfig,
) => { engine: SlideEngine; ready: Promise<unknown> };

/** A deck may replace each of these, and sets nothing else. */
const defaults = {
  embedded: true,
  controls: true,
  progress: true,
  keyboard: true,
  touch: true,
  hash: false,
  overview: false,
  center: false,
  transition: 'fade',
  transitionSpeed: 'default',
  backgroundTransition: 'fade',
  width: 1920,
  height: 1080,
  margin: 0.02,
  minScale: 0.08,
  maxScale: 2.5,
} satisfies RevealConfig;

const fixed = {
  // Other windows could steer the deck, and links in the page's address would turn its slides.
  postMessage: false,
  respondToHashChanges: false,
  // The page gives whatever is "hidden" no room: the slides beside the shown one need some to pass by.
  display: 'block !important',
  viewDistance: 2,
  // On phones the deck would turn into one long page.
  scrollActivationWidth: 0,
  // It would take the focus out of a field whenever somebody comes back to the tab.
  focusBodyOnPageVisibilityChange: false,
  // Both are written in English only.
  help: false,
  jumpToSlide: false,
  controlsTutorial: false,
} satisfies RevealConfig;

export function engineOptions(
  deckOptions: Readonly<Record<string, unknown>> | null | undefined,
): RevealConfig {
  const chosen = Object.entries(deckOptions ?? {}).filter(([name]) =>
    Object.hasOwn(defaults, name),
  );
  return { ...defaults, ...Object.fromEntries(chosen), ...fixed };
}

/** The engine lets the page's address overrule every option, down to scripts that it would load. */
function withoutQuery<Result>(run: () => Result): Result {
  const { pathname, search, hash, href } = window.location;
  if (!search) return run();
  window.history.replaceState(window.history.state, '', pathname + hash);
  try {
    return run();
  } finally {
    window.history.replaceState(window.history.state, '', href);
  }
}

export async function loadSlideEngine(): Promise<OpenSlideEngine> {
  const { default: Reveal } = await import('reveal.js').catch(() => {
    // What the browser says names a file, which helps nobody: the viewer has its own sentence.
    throw new Error();
  });
  return (stage, options) => {
    const engine = new Reveal(stage, options);
    return { engine, ready: withoutQuery(() => engine.initialize()) };
  };
}
