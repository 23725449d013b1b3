import { normalizeLanguageCode } from '../../foundation/spoken_languages/languageList';
import type {
  TtsLanguageSettings,
  TranslationMode,
} from '../../foundation/records/meetingSettings';
import type { TtsCatalogLanguage } from './LanguageCatalog';

type ReadLanguageFacts = {
  mode: TranslationMode;
  translationLanguage: string;
  translationLanguageA: string;
  translationLanguageB: string;
  supportedLanguageCodes: readonly string[];
  /** The language that was chosen so far. */
  currentLanguage: string;
};

/** Into which of a meeting's languages translations can be spoken, and which of them is chosen. */
export function resolveTtsReadLanguage(facts: ReadLanguageFacts) {
  const isTwoWay = facts.mode === 'two_way';
  const wanted = isTwoWay
    ? [facts.translationLanguageA, facts.translationLanguageB]
    : [facts.translationLanguage];
  const candidates = wanted.map(normalizeLanguageCode);
  const supported = new Set(facts.supportedLanguageCodes.map(normalizeLanguageCode));
  const allowedLanguageCodes = [...new Set(candidates)].filter(
    (code) => code && supported.has(code),
  );
  const choices = [normalizeLanguageCode(facts.currentLanguage), candidates.at(-1)!];
  return {
    allowedLanguageCodes,
    selectedLanguage:
      choices.find((code) => allowedLanguageCodes.includes(code)) ?? allowedLanguageCodes[0] ?? '',
    /** One-way translation is spoken in its own language or not at all. */
    locked: !isTwoWay,
    unavailable: allowedLanguageCodes.length === 0,
  };
}

type TwoWayVoices = {
  languageCodes: readonly string[];
  catalog: readonly TtsCatalogLanguage[];
  currentSettings: TtsLanguageSettings;
};

/** The choices so far, with voices that exist: a voice that is gone gives way to the first one. */
export function buildTtsLanguageSettings(facts: TwoWayVoices): TtsLanguageSettings {
  const { languageCodes, catalog, currentSettings } = facts;
  return Object.fromEntries(
    languageCodes.map((code) => {
      const current = currentSettings[code];
      const voices = catalog.find((language) => language.code === code)?.voices ?? [];
      const chosen = voices.find(({ id }) => id === current?.voice.trim());
      return [
        code,
        { enabled: current?.enabled ?? true, voice: (chosen ?? voices[0])?.id ?? 'auto' },
      ];
    }),
  );
}
