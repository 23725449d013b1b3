import { pageNumber } from './useRouter';

/** Browsers drop a step that meets the user's next one, or add both up. */
const betweenStepsMs = 60;

type CoveredPage = {
  /** Its number while the browser may be elsewhere already. */
  number: () => number;
  /** Whether a dialog or the running meeting lies over it. */
  isCovered: () => boolean;
  onBack: () => void;
};

/**
 * Gives the browser's Back and Forward to what lies over the page, before the router hears of them. By
 * then the browser has left the page, so it goes back there first. Call this before the router listens.
 * Returns the stop.
 */
export function stayUnderLayers({ number, isCovered, onBack }: CoveredPage): () => void {
  let returning: ReturnType<typeof setTimeout> | undefined;
  function goBackToPage() {
    const steps = number() - pageNumber();
    // 0 would load the app anew.
    if (steps) window.history.go(steps);
  }

  function handleStep(event: PopStateEvent) {
    clearTimeout(returning);
    if (pageNumber() === number()) {
      if (returning && isCovered()) onBack();
      returning = undefined;
    } else if (returning || isCovered()) {
      event.stopImmediatePropagation();
      returning = setTimeout(goBackToPage, returning ? betweenStepsMs : 0);
    }
  }
  window.addEventListener('popstate', handleStep);
  return () => window.removeEventListener('popstate', handleStep);
}
