import { Suspense, useLayoutEffect, useState } from 'react';
import { BrowserRouter, Route, Routes, useLocation } from 'react-router';
import { isInMeeting, useActiveMeetingStore } from '../foundation/meeting/activeMeeting';
import { usePageFocus } from '../foundation/navigation/usePageFocus';
import { isRecordingPath } from '../foundation/navigation/routes';
import { useScrollPlace } from '../foundation/navigation/useScrollPlace';
import { useBareFrame } from '../foundation/shell/useAppShellConfig';
import { ErrorBoundary } from '../foundation/widgets/ErrorBoundary';
import { PageSpinner } from '../foundation/widgets/PageSpinner';
import { PageError } from './PageError';
import { Providers } from './Providers';
import { routes } from './routes';

function FailedPage({ retry }: { retry: () => void }) {
  useBareFrame();
  const meeting = useActiveMeetingStore();
  // In a meeting, only the page is tried again.
  const reload = () => (isInMeeting(meeting.getSnapshot()) ? retry() : window.location.reload());
  return <PageError reload={reload} />;
}

function CurrentPage() {
  const { pathname } = useLocation();
  const [attempt, setAttempt] = useState(1);
  useScrollPlace();
  usePageFocus();
  // A dark meeting sets it, at first by `index.html`; no other page is dark.
  useLayoutEffect(() => {
    if (!isRecordingPath(pathname)) delete document.documentElement.dataset.theme;
  }, [pathname]);
  return (
    <ErrorBoundary
      address={`${pathname} ${attempt}`}
      fallback={<FailedPage retry={() => setAttempt(attempt + 1)} />}
    >
      <Suspense fallback={<PageSpinner />}>
        <Routes>
          {routes.map(({ path, Page }) => (
            <Route key={path} path={path} element={<Page />} />
          ))}
        </Routes>
      </Suspense>
    </ErrorBoundary>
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
