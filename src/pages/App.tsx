import { Suspense } from 'react';
import { BrowserRouter, Route, Routes, useLocation } from 'react-router';
import { useScrollToTop } from '../foundation/navigation/useScrollToTop';
import { Spinner } from '../foundation/widgets/Spinner';
import { PageErrorBoundary } from './PageErrorBoundary';
import { Providers } from './Providers';
import { routes } from './routes';

function CurrentPage() {
  const { pathname } = useLocation();
  useScrollToTop();
  return (
    <PageErrorBoundary path={pathname}>
      <Suspense
        fallback={
          <div className="PageMessage">
            <Spinner size={28} />
          </div>
        }
      >
        <Routes>
          {routes.map(({ path, Page }) => (
            <Route key={path} path={path} element={<Page />} />
          ))}
        </Routes>
      </Suspense>
    </PageErrorBoundary>
  );
}

export function App() {
  return (
    <BrowserRouter>
      <Providers>
        <CurrentPage />
      </Providers>
    </BrowserRouter>
  );
}
