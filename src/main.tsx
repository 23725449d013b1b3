import { sharedDeckToken } from './pages/sharedDeckToken';
import './pages/index.css';

// A file server answers "/projects" from a folder and adds a slash; routes are known without it.
const { pathname, search, hash } = window.location;
if (/.\/+$/.test(pathname)) {
  window.history.replaceState(null, '', pathname.replace(/\/+$/, '') + search + hash);
}

const token = sharedDeckToken(window.location.pathname);
// Visitors with a deck's link wait for that deck alone, not for the app.
const start =
  token === null
    ? import('./pages/startApp').then(({ startApp }) => startApp())
    : import('./pages/startSharedDeck').then(({ startSharedDeck }) => startSharedDeck(token));

// A long list of font slices, of which a page needs few or none: it must not hold up the first paint.
void start.then(() => import('./foundation/styles/eastAsianFonts.css'));
