import type { TranslationMode } from '../../foundation/records/meetingSettings';
import type { LiveSegment } from '../liveSegment';
import {
  createTextDeltaTracker,
  finishedPhrases,
  normalizeTtsRuntime,
  type ReadAloudEngine,
  selectTtsVoiceForTranslation,
  shouldSpeakTranslation,
  type TtsLanguageSettings,
} from '../readAloud';

export type ReadAloudChoice = {
  enabled: boolean;
  mode: TranslationMode;
  /** For one-way translation: the language that is read, and its voice. */
  language: string;
  voice: string;
  /** For two-way translation: both languages, each with its own choice. */
  languageA: string | null;
  languageB: string | null;
  languageSettings: TtsLanguageSettings | null;
};

/** Gives the read-aloud engine what is new of each translation, while it still grows. */
export class ReadAloudHandOff {
  readonly #engine: ReadAloudEngine;
  readonly #tracker = createTextDeltaTracker();
  #runtime = normalizeTtsRuntime(null);
  choice: ReadAloudChoice;

  constructor(engine: ReadAloudEngine, choice: ReadAloudChoice) {
    this.#engine = engine;
    this.choice = choice;
  }

  /** The server hands its access out anew with each connection. */
  useAccess(access: unknown): void {
    this.#runtime = normalizeTtsRuntime(access);
    this.#tracker.clear();
  }

  forgetTexts(): void {
    this.#tracker.clear();
  }

  speak(segment: LiveSegment, meetingId: string): void {
    const text = segment.translationText?.trim();
    const voice = text ? this.#voiceFor(segment) : null;
    if (!text || !voice) return;
    const speech = { runtime: this.#runtime, ...voice };
    this.#engine.setTtsResumeText({ ...speech, text });
    const isWhole = segment.isFinal && segment.translationIsFinal;
    const spoken = isWhole ? text : finishedPhrases(text, voice.language);
    const news = this.#tracker.push(`${segment.id}:${voice.language}`, spoken);
    if (!news) return;
    this.#engine.enqueueTranslationSpeech({
      ...speech,
      text: news,
      displayText: text,
      resumeText: text,
      key: `owner-live:${meetingId}:${segment.id}:${voice.language}:${spoken}`,
    });
  }

  #voiceFor(segment: LiveSegment): { language: string; voice: string } | null {
    const { enabled, mode, language, voice, languageA, languageB, languageSettings } = this.choice;
    const { translationLanguage, sourceLanguage, translationText: text } = segment;
    if (mode === 'two_way') {
      return selectTtsVoiceForTranslation({
        enabled,
        translationLanguage,
        sourceLanguage,
        translationLanguageA: languageA,
        translationLanguageB: languageB,
        languageSettings,
      });
    }
    const isRead = shouldSpeakTranslation({
      enabled,
      text,
      translationLanguage,
      readLanguage: language,
    });
    return isRead ? { language: language.trim().toLowerCase(), voice: voice.trim() } : null;
  }
}
