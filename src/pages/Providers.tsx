import type { ReactNode } from 'react';
import { LanguageProvider } from '../foundation/language/LanguageProvider';
import { AuthProvider } from '../foundation/session/AuthProvider';

/** What every page stands in. It stays mounted while the user moves between pages. */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <LanguageProvider>
      <AuthProvider>{children}</AuthProvider>
    </LanguageProvider>
  );
}
