import { readStored } from './foundation/browserStorage';
import { hasNavigation, phoneStyle } from './foundation/shell/pagePaths';
import { whenIdle } from './foundation/whenIdle';
import { askAhead } from './pages/askAhead';
import { sharedToken } from './pages/sharedToken';
import './pages/index.css';

// A file server answers "/projects" from a folder and adds a slash; routes are known without it.
const { pathname, search, hash } = window.location;
if (/.\/+$/.test(pathname)) {
  window.history.replaceState(null, '', pathname.replace(/\/+$/, '') + search + hash);
}

// A guest's link ends with its token, which the guest's page reads from the query.
const guestPath = '/recordings/share/detail';
const guestToken = sharedToken('recordings', window.location.pathname);
if (guestToken !== null && window.location.pathname !== guestPath) {
  const query = new URLSearchParams({ token: guestToken }).toString();
  window.history.replaceState(null, '', `${guestPath}?${query}`);
}

askAhead(window.location);

// The frame's surfaces stand while the code that fills them is on its way.
const path = window.location.pathname;
if (hasNavigation(path) && readStored('velmio_user')) {
  document.documentElement.dataset.frame = phoneStyle(path) ? 'phone' : 'wide';
}

const token = sharedToken('presentations', path);
// Visitors with a deck's link wait for that deck alone, not for the app.
const start =
  token === null
    ? import('./pages/startApp').then(({ startApp }) => startApp())
    : import('./pages/startSharedDeck').then(({ startSharedDeck }) => startSharedDeck(token));

// A long list of font slices, of which a page needs few or none: taking it in costs as much as drawing
// the page, and must not hold up the first words.
void start.then(() =>
  // Firefox lets it fail when the page is left meanwhile.
  whenIdle(() => void import('./foundation/styles/eastAsianFonts.css').catch(() => undefined)),
);
