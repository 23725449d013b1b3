import {
  languageLabel,
  normalizeLanguageCode,
} from '../../foundation/spoken_languages/languageList';
import type {
  TtsLanguageSettings,
  TranslationMode,
} from '../../foundation/records/meetingSettings';
import type { TtsCatalogLanguage } from './LanguageCatalog';
import type { VoiceChoice } from './speechPreview';
import { buildTtsLanguageSettings, resolveTtsReadLanguage } from './voiceChoice';

/** What is chosen so far, in whichever form holds it. */
export type ReadAloudSelection = {
  enabled: boolean;
  /** The language of one-way translation, whose voice is `voice`. */
  readLanguage: string;
  voice: string;
  languageSettings: TtsLanguageSettings;
  translationMode: TranslationMode;
  translationLanguage: string;
  translationLanguageA: string;
  translationLanguageB: string;
};

export type ReadAloudChoices = {
  /** The languages of this meeting that can be spoken. */
  languages: readonly TtsCatalogLanguage[];
  /** The chosen language of one-way translation. */
  selected: TtsCatalogLanguage | undefined;
  /** The voices of two-way translation; else empty. */
  settings: TtsLanguageSettings;
  /** What a preview lets the user hear. */
  samples: readonly VoiceChoice[];
};

export function readAloudChoices(
  catalog: readonly TtsCatalogLanguage[],
  selection: ReadAloudSelection,
): ReadAloudChoices {
  const { translationMode: mode, readLanguage, voice, languageSettings } = selection;
  const { allowedLanguageCodes: codes, selectedLanguage } = resolveTtsReadLanguage({
    ...selection,
    mode,
    supportedLanguageCodes: catalog.map(({ code }) => code),
    currentLanguage: readLanguage,
  });
  const languages = codes.flatMap((code) => catalog.find((entry) => entry.code === code) ?? []);
  const selected = languages.find(({ code }) => code === selectedLanguage);
  if (mode !== 'two_way') {
    const samples = selected && voice ? [{ language: selected.code, voice }] : [];
    return { languages, selected, settings: {}, samples };
  }
  const settings = buildTtsLanguageSettings({
    languageCodes: codes,
    catalog,
    currentSettings: languageSettings,
  });
  const samples = Object.entries(settings)
    .filter(([, entry]) => entry.enabled && entry.voice)
    .map(([language, entry]) => ({ language, voice: entry.voice }));
  return { languages, selected, settings, samples };
}

type Correction = Partial<
  Pick<ReadAloudSelection, 'enabled' | 'readLanguage' | 'voice' | 'languageSettings'>
>;

/** What must change for the selection to hold with this catalogue. */
export function correctSelection(
  catalog: readonly TtsCatalogLanguage[],
  selection: ReadAloudSelection,
): Correction {
  // Without a catalogue nothing is known about the voices, so nothing can be wrong with the choice.
  if (catalog.length === 0) return {};
  const { languages, selected, settings } = readAloudChoices(catalog, selection);
  if (languages.length === 0) return selection.enabled ? { enabled: false } : {};
  if (selection.translationMode === 'two_way') {
    const isSame = JSON.stringify(settings) === JSON.stringify(selection.languageSettings);
    return isSame ? {} : { languageSettings: settings };
  }
  if (!selected) return {};
  const { code, voices } = selected;
  return {
    ...(code !== selection.readLanguage && { readLanguage: code }),
    ...(!voices.some(({ id }) => id === selection.voice) &&
      // For a language without voices, "auto" lets the server pick one.
      selection.voice !== (voices[0]?.id ?? 'auto') && { voice: voices[0]?.id ?? 'auto' }),
  };
}

/** Stands in for the catalogue while it loads, so that the fields keep their room. */
export const expectedCatalog = (selection: ReadAloudSelection): TtsCatalogLanguage[] =>
  [
    selection.translationLanguage,
    selection.translationLanguageA,
    selection.translationLanguageB,
  ].map((language) => ({
    code: normalizeLanguageCode(language),
    label: languageLabel(language),
    english_name: '',
    voices: [],
  }));
