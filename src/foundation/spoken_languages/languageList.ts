/**
 * Holds the table of known languages and turns a code into a name. The map behind `languageLabel`
 * is built from `languageList` once, when the module loads, so a language added to the list is
 * named as well. Codes in the list must be lower case and without outer spaces, because lookups
 * pass through `normalizeLanguageCode` first; an entry 'EN' would never be found. They must also
 * be unique, since a later duplicate would replace the earlier label in the map. A code outside
 * the list is no error and is shown in capitals.
 */
type LanguageOption = {
  /** Lower-case ISO 639-1 code. */
  code: string;
  /** English name. */
  label: string;
};

/** Every language that a meeting can be set up with, by English name. */
export const languageList: readonly LanguageOption[] = [
  { code: 'af', label: 'Afrikaans' },
  { code: 'sq', label: 'Albanian' },
  { code: 'ar', label: 'Arabic' },
  { code: 'az', label: 'Azerbaijani' },
  { code: 'eu', label: 'Basque' },
  { code: 'be', label: 'Belarusian' },
  { code: 'bn', label: 'Bengali' },
  { code: 'bs', label: 'Bosnian' },
  { code: 'bg', label: 'Bulgarian' },
  { code: 'ca', label: 'Catalan' },
  { code: 'zh', label: 'Chinese' },
  { code: 'hr', label: 'Croatian' },
  { code: 'cs', label: 'Czech' },
  { code: 'da', label: 'Danish' },
  { code: 'nl', label: 'Dutch' },
  { code: 'en', label: 'English' },
  { code: 'et', label: 'Estonian' },
  { code: 'fi', label: 'Finnish' },
  { code: 'fr', label: 'French' },
  { code: 'gl', label: 'Galician' },
  { code: 'de', label: 'German' },
  { code: 'el', label: 'Greek' },
  { code: 'gu', label: 'Gujarati' },
  { code: 'he', label: 'Hebrew' },
  { code: 'hi', label: 'Hindi' },
  { code: 'hu', label: 'Hungarian' },
  { code: 'id', label: 'Indonesian' },
  { code: 'it', label: 'Italian' },
  { code: 'ja', label: 'Japanese' },
  { code: 'kn', label: 'Kannada' },
  { code: 'kk', label: 'Kazakh' },
  { code: 'ko', label: 'Korean' },
  { code: 'lv', label: 'Latvian' },
  { code: 'lt', label: 'Lithuanian' },
  { code: 'mk', label: 'Macedonian' },
  { code: 'ms', label: 'Malay' },
  { code: 'ml', label: 'Malayalam' },
  { code: 'mr', label: 'Marathi' },
  { code: 'no', label: 'Norwegian' },
  { code: 'fa', label: 'Persian' },
  { code: 'pl', label: 'Polish' },
  { code: 'pt', label: 'Portuguese' },
  { code: 'pa', label: 'Punjabi' },
  { code: 'ro', label: 'Romanian' },
  { code: 'ru', label: 'Russian' },
  { code: 'sr', label: 'Serbian' },
  { code: 'sk', label: 'Slovak' },
  { code: 'sl', label: 'Slovenian' },
  { code: 'es', label: 'Spanish' },
  { code: 'sw', label: 'Swahili' },
  { code: 'sv', label: 'Swedish' },
  { code: 'tl', label: 'Tagalog' },
  { code: 'ta', label: 'Tamil' },
  { code: 'te', label: 'Telugu' },
  { code: 'th', label: 'Thai' },
  { code: 'tr', label: 'Turkish' },
  { code: 'uk', label: 'Ukrainian' },
  { code: 'ur', label: 'Urdu' },
  { code: 'vi', label: 'Vietnamese' },
  { code: 'cy', label: 'Welsh' },
];

/**
 * All three are in `languageList` and already normalised. The array is read-only, so code that
 * edits a selection has to start from a copy.
 */
export const DEFAULT_SPEECH_LANGUAGES: readonly string[] = ['en', 'ja', 'vi'];

/** Codes are compared trimmed and in lower case. */
export const normalizeLanguageCode = (code: string): string => code.trim().toLowerCase();

const labels = new Map(languageList.map(({ code, label }) => [code, label]));

/** The English name of a language, else its code in capitals. */
export function languageLabel(code: string): string {
  const normalized = normalizeLanguageCode(code);
  // ' JA ' gives "Japanese" and 'yue' gives "YUE". An empty code gives an empty string, which lets
  // a field fall back to its placeholder.
  return labels.get(normalized) ?? normalized.toUpperCase();
}
