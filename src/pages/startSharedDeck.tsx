import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { LanguageProvider } from '../foundation/ui_language/LanguageProvider';
import { ErrorBoundary } from '../foundation/widgets/ErrorBoundary';
import { SharedPresentationPage } from '../presentations/SharedPresentationPage';
import { PageError } from './PageError';

/** A shared deck by itself, without the app around it. */
export function startSharedDeck(token: string): void {
  createRoot(document.getElementById('root')!).render(
    <StrictMode>
      <LanguageProvider>
        <ErrorBoundary address={token} fallback={<PageError />}>
          <SharedPresentationPage token={token} />
        </ErrorBoundary>
      </LanguageProvider>
    </StrictMode>,
  );
}
