import { createContext, useContext, useLayoutEffect, useMemo, useState } from 'react';
import type { ReactNode } from 'react';
import { readStored, writeStored } from '../browserStorage';
import { resolveLanguage, supportedLanguages } from './uiLanguage';
import type { UiLanguage } from './uiLanguage';
import { uiMessages } from './uiMessages';
import type { UiMessages } from './uiMessages';

const storageKey = 'velmio_language';

type LanguageContextValue = {
  language: UiLanguage;
  /** Switches the language and remembers it as the user's choice. */
  setLanguage: (language: UiLanguage) => void;
  /** The shared texts in the current language. */
  messages: UiMessages;
  supportedLanguages: typeof supportedLanguages;
};

const LanguageContext = createContext<LanguageContextValue | null>(null);

/** The user's own choice, else what the device prefers. */
function startLanguage(): UiLanguage {
  const preferred = navigator.languages?.length ? navigator.languages : [navigator.language];
  return resolveLanguage(readStored(storageKey), preferred);
}

export function LanguageProvider({ children }: { children: ReactNode }) {
  const [language, setCurrent] = useState(startLanguage);

  // Before the first paint: fonts and line breaking depend on it.
  useLayoutEffect(() => {
    document.documentElement.lang = language;
  }, [language]);

  const value = useMemo<LanguageContextValue>(
    () => ({
      language,
      setLanguage: (chosen) => {
        setCurrent(chosen);
        writeStored(storageKey, chosen);
      },
      messages: uiMessages[language],
      supportedLanguages,
    }),
    [language],
  );
  return <LanguageContext value={value}>{children}</LanguageContext>;
}

export function useLanguage(): LanguageContextValue {
  const value = useContext(LanguageContext);
  if (!value) throw new Error('useLanguage must be used inside <LanguageProvider>');
  return value;
}
