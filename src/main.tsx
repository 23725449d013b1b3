import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { App } from './pages/App';
import './styles/index.css';

// A file server answers "/projects" from a folder and adds a slash; routes are known without it.
const { pathname, search, hash } = window.location;
if (/.\/+$/.test(pathname)) {
  window.history.replaceState(null, '', pathname.replace(/\/+$/, '') + search + hash);
}

createRoot(document.getElementById('root')!).render(
  <StrictMode>
    <App />
  </StrictMode>,
);
