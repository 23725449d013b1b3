import { isRecord } from '../isRecord';
import type { TranslationMode, TtsLanguageSettings } from '../records/meetingSettings';

/** The language choices of the last meeting; the next one starts from them. */
export type MeetingLanguagePrefs = {
  speechLanguages?: string[];
  /** "ui" follows the language of the interface. */
  summaryLanguage?: string;
  translationEnabled?: boolean;
  translationMode?: TranslationMode;
  /** Target of one-way translation. */
  translationLanguage?: string;
  /** The two languages of two-way translation. */
  translationLanguageA?: string;
  translationLanguageB?: string;
  ttsLanguage?: string;
  ttsEnabled?: boolean;
  ttsVoice?: string;
  ttsLanguageSettings?: TtsLanguageSettings;
};

type PrefsStorage = Pick<Storage, 'getItem' | 'setItem'>;

const storageKey = 'velmio:meeting-language-prefs';
const maxSpeechLanguages = 60;
const maxVoiceLength = 100;

const isLanguageCode = (value: unknown): value is string =>
  typeof value === 'string' && /^[a-z]{2,3}(-[a-z0-9]{2,8})?$/i.test(value);

const isVoice = (value: unknown): value is string =>
  typeof value === 'string' && value.length >= 1 && value.length <= maxVoiceLength;

const readCode = (value: unknown) => (isLanguageCode(value) ? value : undefined);
const readFlag = (value: unknown) => (typeof value === 'boolean' ? value : undefined);

function readSpeechLanguages(value: unknown): string[] | undefined {
  if (!Array.isArray(value)) return undefined;
  const codes = [...new Set(value.filter(isLanguageCode))].slice(0, maxSpeechLanguages);
  return codes.length > 0 ? codes : undefined;
}

function readTtsLanguageSettings(value: unknown): TtsLanguageSettings | undefined {
  if (!isRecord(value)) return undefined;
  const settings = Object.entries(value).flatMap(([code, entry]) => {
    if (!isLanguageCode(code) || !isRecord(entry)) return [];
    const { enabled, voice } = entry;
    return typeof enabled === 'boolean' && isVoice(voice) ? [[code, { enabled, voice }]] : [];
  });
  return Object.fromEntries(settings) as TtsLanguageSettings;
}

/** Keeps what is sound of an unknown value, so that a damaged record never reaches a screen. */
export function readLanguagePrefs(value: unknown): MeetingLanguagePrefs {
  if (!isRecord(value)) return {};
  const { summaryLanguage, translationMode, ttsVoice } = value;
  const prefs: { [Field in keyof MeetingLanguagePrefs]: MeetingLanguagePrefs[Field] | undefined } =
    {
      speechLanguages: readSpeechLanguages(value.speechLanguages),
      summaryLanguage: summaryLanguage === 'ui' ? 'ui' : readCode(summaryLanguage),
      translationEnabled: readFlag(value.translationEnabled),
      translationMode:
        translationMode === 'one_way' || translationMode === 'two_way'
          ? translationMode
          : undefined,
      translationLanguage: readCode(value.translationLanguage),
      translationLanguageA: readCode(value.translationLanguageA),
      translationLanguageB: readCode(value.translationLanguageB),
      ttsLanguage: readCode(value.ttsLanguage),
      ttsEnabled: readFlag(value.ttsEnabled),
      ttsVoice: isVoice(ttsVoice) ? ttsVoice : undefined,
      ttsLanguageSettings: readTtsLanguageSettings(value.ttsLanguageSettings),
    };
  return Object.fromEntries(Object.entries(prefs).filter(([, field]) => field !== undefined));
}

/** The remembered choices; empty when there are none or the storage can't be reached. */
export function loadMeetingLanguagePrefs(storage?: PrefsStorage): MeetingLanguagePrefs {
  try {
    return readLanguagePrefs(JSON.parse((storage ?? localStorage).getItem(storageKey) ?? 'null'));
  } catch {
    return {};
  }
}

/** Replaces the whole record: choices that are left out are forgotten. */
export function saveMeetingLanguagePrefs(
  prefs: MeetingLanguagePrefs,
  storage?: PrefsStorage,
): void {
  try {
    (storage ?? localStorage).setItem(storageKey, JSON.stringify(readLanguagePrefs(prefs)));
  } catch {
    // Not remembered; the next meeting starts from the defaults.
  }
}
