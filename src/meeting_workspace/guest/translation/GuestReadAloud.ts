import {
  createTextDeltaTracker,
  finishedPhrases,
  normalizeTtsRuntime,
  shouldSpeakTranslation,
} from '../../../meeting_capture/readAloud';
import { createSpeechChunker } from './speechChunker';
import type { ReadAloudPlayer } from '../../../meeting_capture/translationTts';
import { baseLanguageCode, type GuestSettings } from '../guestSettings';
import { isReadAloudOn } from './shareGuestSettings';

export type GuestVoice = Pick<
  ReadAloudPlayer,
  | 'enqueueTranslationSpeech'
  | 'setTtsResumeText'
  | 'getTtsResumeCount'
  | 'resetTtsPlayback'
  | 'unlockTtsAudio'
>;

type TranslatedSegment = {
  translation_text?: string | null;
  translation_language?: string | null;
  translation_is_final?: boolean | null;
  is_final?: boolean | null;
};

/** Speaks a translation that is still being written. */
type StreamedSpeech = {
  /** Takes the whole text so far. */
  push: (text: string) => void;
  finish: (text: string) => void;
};

type GuestReadAloudOptions = {
  token: string;
  voice: GuestVoice;
  /** Whether the visitor records a meeting of their own, which then uses the same voice. */
  isOwnSessionLive: () => boolean;
  settings: () => GuestSettings;
};

/** Gives the app's one voice what is new of each translation, if the guest wants to hear it. */
export class GuestReadAloud {
  readonly #options: GuestReadAloudOptions;
  readonly #tracker = createTextDeltaTracker();
  #runtime = normalizeTtsRuntime(null);

  constructor(options: GuestReadAloudOptions) {
    this.#options = options;
  }

  /** Takes the access to the voices, which the server hands out anew with each connection. */
  readonly useAccess = (access: unknown): void => {
    this.#runtime = normalizeTtsRuntime(access);
    this.#tracker.clear();
  };

  readonly forgetTexts = (): void => this.#tracker.clear();

  /** Stops speaking, and goes on with what comes from now on. */
  readonly restart = (): void => {
    this.#tracker.clear();
    this.silence();
    if (isReadAloudOn(this.#options.settings())) this.unlock();
  };

  readonly silence = (): void => {
    const { voice, isOwnSessionLive } = this.#options;
    if (!isOwnSessionLive()) voice.resetTtsPlayback();
  };

  /** Asks the browser to let sound be heard. Elsewhere than in a press it may refuse. */
  readonly unlock = (): void => {
    const { voice, isOwnSessionLive } = this.#options;
    void voice.unlockTtsAudio(isOwnSessionLive() ? undefined : 'playback');
  };

  /** Speaks a translation of the server. It may still grow, so only its new words are spoken. */
  readonly speak = (segment: TranslatedSegment, id: string): void => {
    const { token, voice, settings } = this.#options;
    const { ttsLanguage: language, ttsVoice } = settings();
    const { translation_text, translation_language, translation_is_final } = segment;
    const isHeard = shouldSpeakTranslation({
      enabled: isReadAloudOn(settings()),
      text: translation_text,
      translationLanguage: translation_language,
      readLanguage: language,
    });
    if (!isHeard) return;
    const text = (translation_text ?? '').trim();
    const key = `${id}:${baseLanguageCode(translation_language)}`;
    const speech = { runtime: this.#runtime, language, voice: ttsVoice };
    voice.setTtsResumeText({ ...speech, text });
    const isGrowing = segment.is_final === false || translation_is_final === false;
    const spoken = isGrowing ? finishedPhrases(text, language) : text;
    const news = this.#tracker.push(key, spoken);
    if (!news) return;
    voice.enqueueTranslationSpeech({
      ...speech,
      text: news,
      displayText: text,
      resumeText: text,
      key: `share-live:${token}:${key}:${spoken}`,
    });
  };

  /** Speaks a translation that this app makes itself; `key` tells it from others. */
  readonly follow = (key: string, target: string): StreamedSpeech => {
    const { token, voice, settings } = this.#options;
    let chunker = createSpeechChunker(target);
    let resumeCount = voice.getTtsResumeCount();
    let soFar = '';
    let chunkCount = 0;

    const selection = () => {
      const { ttsLanguage, ttsVoice } = settings();
      const isHeard = isReadAloudOn(settings()) && baseLanguageCode(ttsLanguage) === target;
      return isHeard ? { runtime: this.#runtime, language: target, voice: ttsVoice } : null;
    };
    const say = (chunks: readonly string[]) => {
      const speech = selection();
      if (!speech) return;
      for (const text of chunks) {
        voice.enqueueTranslationSpeech({
          ...speech,
          text,
          displayText: soFar || text,
          resumeText: soFar || text,
          key: `share-dravik:${token}:${key}:${chunkCount}:${text}`,
        });
        chunkCount += 1;
      }
    };
    const push = (text: string) => {
      const news = text.startsWith(soFar) ? text.slice(soFar.length) : '';
      soFar = text;
      const speech = selection();
      if (speech) voice.setTtsResumeText({ ...speech, text });
      // "Play" has just said all that had come: what the chunker holds would be heard twice.
      if (resumeCount !== voice.getTtsResumeCount()) {
        resumeCount = voice.getTtsResumeCount();
        chunker = createSpeechChunker(target);
      }
      say(chunker.push(news));
    };
    return {
      push,
      finish: (text) => {
        push(text);
        say(chunker.finish());
      },
    };
  };
}
