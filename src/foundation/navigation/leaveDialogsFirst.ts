import { layerCount } from '../widgets/dialogs/overlayLayers';
import { consumeBackPress } from './backActions';
import { pageNumber } from './useRouter';

/** Browsers drop a step that meets the user's next one, or add both up. */
const betweenStepsMs = 60;

/**
 * Gives the browser's Back and Forward to an open dialog, as the phone's back button is: it closes, or
 * asks before a text is lost. By the time that they are heard, the browser has left the page. So it goes
 * back there first, before the router knows. Call this before the router listens. Returns the stop.
 */
export function leaveDialogsFirst(shownPage: () => number): () => void {
  let returning: ReturnType<typeof setTimeout> | undefined;
  function goBackToPage() {
    const steps = shownPage() - pageNumber();
    // 0 would load the app anew.
    if (steps) window.history.go(steps);
  }

  function handleStep(event: PopStateEvent) {
    clearTimeout(returning);
    if (pageNumber() === shownPage()) {
      if (returning) consumeBackPress();
      returning = undefined;
    } else if (returning || layerCount.getSnapshot() > 0) {
      event.stopImmediatePropagation();
      returning = setTimeout(goBackToPage, returning ? betweenStepsMs : 0);
    }
  }
  window.addEventListener('popstate', handleStep);
  return () => window.removeEventListener('popstate', handleStep);
}
