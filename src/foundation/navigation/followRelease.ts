import { readInTab, writeInTab } from '../browserStorage';

const startScript = /<script type="module"[^>]* src="([^"]+)"/;

/** Whether the browser would ask before it leaves the page: something is half written. */
const holdsWork = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

/**
 * For the moment when a part of the app can't be shown. Mostly its code has gone, since the server has a
 * newer release by now: then the page starts anew with that, unless the user `isBusy` or would lose a text.
 */
export async function followRelease(isBusy: () => boolean): Promise<void> {
  const own = document.querySelector('script[type="module"][src^="/assets/"]')?.getAttribute('src');
  if (!own) return;
  const page = await fetch('/', { cache: 'no-store' }).then(
    (answer) => (answer.ok ? answer.text() : ''),
    () => '',
  );
  const latest = startScript.exec(page)?.[1];
  // Servers that still hand out both releases would have it start anew for ever.
  const key = 'velmio.followedRelease';
  if (!latest || latest === own || latest === readInTab(key) || isBusy() || holdsWork()) return;
  writeInTab(key, latest);
  window.location.reload();
}
