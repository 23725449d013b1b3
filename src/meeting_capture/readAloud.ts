import type { TtsLanguageSettings } from '../foundation/records/meetingSettings';

export type { TtsLanguageSettings };

/** Access to the read-aloud service, handed out at run time. Never stored, never logged. */
export type TtsRuntime = { configured: boolean; baseUrl: string; apiKey: string };

export type TtsSpeechRequest = {
  /** Identifies the text: a key that was spoken before is refused. */
  key: string;
  runtime: TtsRuntime;
  text: string;
  language: string;
  voice: string;
  /** The whole translation that `text` belongs to. */
  displayText?: string;
  /** What to speak again after a pause. */
  resumeText?: string;
};

export type ReadAloudAudioSession = 'playback' | 'play-and-record';

/** Speaks translations in the order in which they come. */
export type ReadAloudEngine = {
  /** False when the text is refused; then nothing is spoken. */
  enqueueTranslationSpeech: (request: TtsSpeechRequest) => boolean;
  setTtsResumeText: (
    selection: Pick<TtsSpeechRequest, 'runtime' | 'text' | 'language' | 'voice'>,
  ) => boolean;
  /** Whether a text that was heard is probably the engine's own voice. */
  isLikelyTtsEcho: (text: string, nowMs?: number) => boolean;
  /** True while it speaks, and up to 15 s after a text was queued. */
  isTtsRecentlyActive: (nowMs?: number) => boolean;
  getTtsAudioDiagnostics: () => { contextState: string | null; audioSessionType: string | null };
  resetTtsPlayback: () => void;
  /** To be called within the user's press; false when the browser still refuses to play. */
  unlockTtsAudio: (sessionType?: ReadAloudAudioSession) => Promise<boolean>;
};

/** Reads the `tts` record of the speech server's "ready" message. */
export function normalizeTtsRuntime(config: unknown): TtsRuntime {
  const fields: { configured?: unknown; base_url?: unknown; api_key?: unknown } = Object(config);
  return {
    configured: fields.configured === true,
    baseUrl: typeof fields.base_url === 'string' ? fields.base_url.replace(/\/$/, '') : '',
    apiKey: typeof fields.api_key === 'string' ? fields.api_key : '',
  };
}

const normalizeCode = (code: string | null | undefined) => (code ?? '').trim().toLowerCase();

type StoredVoices = {
  languageSettings: TtsLanguageSettings | null | undefined;
  /** The one voice, and its language, that older meetings have instead. */
  legacyLanguage: string | null | undefined;
  legacyVoice: string | null | undefined;
};

/** The voices that were chosen for a meeting, whenever that was. */
export function migrateTtsLanguageSettings({
  languageSettings,
  legacyLanguage,
  legacyVoice,
}: StoredVoices): TtsLanguageSettings {
  const choices = Object.entries(languageSettings ?? {})
    .map(([code, { enabled, voice }]) => [normalizeCode(code), enabled, voice.trim()] as const)
    .filter(([code, , voice]) => code && voice);
  const [language, voice] = [normalizeCode(legacyLanguage), legacyVoice?.trim()];
  if (choices.length === 0 && language && voice) choices.push([language, true, voice]);
  return Object.fromEntries(
    choices.map(([code, enabled, name]) => [code, { enabled, voice: name }]),
  );
}

type TwoWayTranslation = {
  enabled: boolean;
  translationLanguage?: string | null;
  sourceLanguage?: string | null;
  translationLanguageA?: string | null;
  translationLanguageB?: string | null;
  languageSettings?: TtsLanguageSettings | null;
};

/** The voice that reads a translation between two languages; null when that language stays silent. */
export function selectTtsVoiceForTranslation(
  translation: TwoWayTranslation,
): { language: string; voice: string } | null {
  if (!translation.enabled) return null;
  const source = normalizeCode(translation.sourceLanguage);
  const languageA = normalizeCode(translation.translationLanguageA);
  const languageB = normalizeCode(translation.translationLanguageB);
  const otherLanguage = source === languageA ? languageB : source === languageB ? languageA : '';
  const language = normalizeCode(translation.translationLanguage) || otherLanguage;
  const settings = translation.languageSettings?.[language];
  return settings?.enabled === true ? { language, voice: settings.voice.trim() } : null;
}

type OneWayTranslation = {
  enabled: boolean;
  text?: string | null;
  translationLanguage?: string | null;
  readLanguage?: string | null;
};

/** Whether a translation into one fixed language is read aloud. */
export function shouldSpeakTranslation(translation: OneWayTranslation): boolean {
  return (
    translation.enabled &&
    Boolean(translation.text?.trim()) &&
    normalizeCode(translation.translationLanguage) === normalizeCode(translation.readLanguage)
  );
}

/** Languages that write no blanks between words: only a mark or a blank shows where one has ended. */
export const compactLanguages: readonly string[] = ['ja', 'zh', 'th', 'km', 'lo', 'my'];

/** A dot or comma may stand in a number that still grows, so it counts only with what follows it. */
const phraseEnd = /[、。，．！？；：…」』）｝】!?;)\]\n၊။។]|\s|[.,:](?=[^\d\s])/gu;

/** What of a translation that still grows can be spoken: later words must not change its last one. */
export function finishedPhrases(text: string, language: string): string {
  const [baseCode = ''] = language.toLowerCase().split('-', 1);
  if (!compactLanguages.includes(baseCode)) return text;
  let end = 0;
  for (const { index, 0: mark } of text.matchAll(phraseEnd)) end = index + mark.length;
  return text.slice(0, end).trim();
}

/** Marks count too: some devices write an accent as a character of its own. */
const isWordCharacter = (character: string | undefined) =>
  /^[\p{L}\p{N}\p{M}]$/u.test(character ?? '');

function commonLength(one: string, other: string): number {
  let length = 0;
  while (length < one.length && one[length] === other[length]) length += 1;
  return length;
}

type Part = 'word' | 'grapheme';

const segmenters = new Map<Part, Intl.Segmenter>();

/** Made at its first use: browsers then load word lists, and most meetings never need them. */
function segmenterOf(granularity: Part): Intl.Segmenter {
  const segmenter = segmenters.get(granularity) ?? new Intl.Segmenter(undefined, { granularity });
  segmenters.set(granularity, segmenter);
  return segmenter;
}

/** The word or character of `text` that stands at `index`; older browsers know only code points. */
export function partAt(part: Part, text: string, index: number) {
  if ('Segmenter' in Intl) return segmenterOf(part).segment(text).containing(index);
  const start = (text.codePointAt(index - 1) ?? 0) > 0xffff ? index - 1 : index;
  const [segment] = text.slice(start);
  return segment === undefined ? undefined : { index: start, segment };
}

const startOf = (part: Part, text: string, index: number): number =>
  partAt(part, text, index)?.index ?? index;

/**
 * Finds what is new in texts that grow while a sentence is being translated. A word that was cut
 * comes again as a whole, so that it can be spoken.
 */
export function createTextDeltaTracker({ maxEntries = 200 } = {}) {
  const limit = Math.max(1, maxEntries || 200);
  const texts = new Map<string, string>();

  function startOfNews(before: string, now: string): number {
    const common = commonLength(before, now);
    // Two emoji can begin alike, and half of one is no character.
    const cut = startOf('grapheme', now, common);
    const isInsideWord = isWordCharacter(now[cut - 1]) && isWordCharacter(now[cut]);
    // Japanese has no blanks: without its word list every new word would repeat the whole sentence.
    return isInsideWord ? startOf('word', now, cut) : cut;
  }

  return {
    /** The newly added words of `key`; empty when there is nothing new to say. */
    push(key: string, text: string): string {
      const name = key.trim();
      const now = text.trim();
      const before = texts.get(name) ?? '';
      if (!name || !now || now === before) return '';
      texts.delete(name);
      // A translation may shrink and grow again: what was spoken before the cut is not repeated.
      texts.set(name, before.startsWith(now) ? before : now);
      for (const oldest of texts.keys()) {
        if (texts.size <= limit) break;
        texts.delete(oldest);
      }
      const news = now.slice(startOfNews(before, now)).trim();
      return /[\p{L}\p{N}]/u.test(news) ? news : '';
    },
    clear: (): void => texts.clear(),
  };
}
