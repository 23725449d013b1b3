import { sharedDeckToken } from './pages/sharedDeckToken';
import './styles/index.css';

// A file server answers "/projects" from a folder and adds a slash; routes are known without it.
const { pathname, search, hash } = window.location;
if (/.\/+$/.test(pathname)) {
  window.history.replaceState(null, '', pathname.replace(/\/+$/, '') + search + hash);
}

const token = sharedDeckToken(window.location.pathname);
// Visitors with a deck's link wait for that deck alone, not for the app.
if (token === null) void import('./pages/startApp').then(({ startApp }) => startApp());
else void import('./pages/startSharedDeck').then((page) => page.startSharedDeck(token));

// A long list of font slices, of which a page needs few or none: it must not hold up the first paint.
void import('./styles/eastAsianFonts.css');
