export const supportedLanguages = ['en', 'ja', 'vi'] as const;

export type UiLanguage = (typeof supportedLanguages)[number];

/** A component's own texts: English gives the shape, so a missing translation does not compile. */
export type Texts<Shape> = Record<UiLanguage, Shape>;

const uiLocales = { en: 'en-US', ja: 'ja-JP', vi: 'vi-VN' } satisfies Texts<string>;

/** The locale for sorting and formatting in a UI language. */
export const uiLocale = (language: UiLanguage): string => uiLocales[language];

function reduceTag(tag: unknown): UiLanguage | null {
  if (typeof tag !== 'string') return null;
  const code = tag.trim().toLowerCase().split(/[-_]/, 1)[0];
  return supportedLanguages.find((language) => language === code) ?? null;
}

/** The UI language of `value`, else of the first candidate that names one, else English. */
export function resolveLanguage(value: unknown, candidates: readonly unknown[] = []): UiLanguage {
  for (const tag of [value, ...candidates]) {
    const language = reduceTag(tag);
    if (language) return language;
  }
  return 'en';
}
