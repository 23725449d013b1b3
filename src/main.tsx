import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { App } from './pages/App';
import { firstPage } from './pages/routes';
import './styles/index.css';

// A file server answers "/projects" from a folder and adds a slash; routes are known without it.
const { pathname, search, hash } = window.location;
if (/.\/+$/.test(pathname)) {
  window.history.replaceState(null, '', pathname.replace(/\/+$/, '') + search + hash);
}

/** On a slow network the app shows that its first page is on the way. */
const longestWaitMs = 300;

const waited = new Promise((resolve) => setTimeout(resolve, longestWaitMs));

void Promise.race([firstPage, waited]).then(() =>
  createRoot(document.getElementById('root')!).render(
    <StrictMode>
      <App />
    </StrictMode>,
  ),
);

// A long list of font slices, of which a page needs few or none: it must not hold up the first paint.
void import('./styles/eastAsianFonts.css');
