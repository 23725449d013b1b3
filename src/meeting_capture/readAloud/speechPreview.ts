import { readAloudPlayer } from './readAloudPlayer';
import { requestSpeech } from './requestSpeech';
import { speechServerTtsUrls } from './speechServerTtsUrls';
import type { SpeechOutput } from './SpeechOutput';
import type { SpeechTrack } from './SpeechTrack';

export type VoiceChoice = { language: string; voice: string };
type VoiceSample = VoiceChoice & { text: string };

const samples: Partial<Record<string, string>> = {
  ja: 'これは翻訳読み上げ機能のサンプル音声です。',
  vi: 'Đây là giọng đọc của tính năng đọc bản dịch',
};

export const ttsSampleText = (language: string): string =>
  samples[language.trim().toLowerCase()] ?? 'This is a sample voice for spoken translations.';

type Surroundings = {
  output: Pick<SpeechOutput, 'openTrack' | 'unlock'>;
  urls?: () => string[];
  request?: typeof requestSpeech;
};

/**
 * Lets the user hear voices. One preview at a time: a new one ends the one before, and stopping ends
 * a whole sequence. What is stopped before its sound has come fails with an "AbortError"; what is
 * stopped while it sounds just completes.
 */
class SpeechPreview {
  readonly #output: Surroundings['output'];
  readonly #urls: () => string[];
  readonly #request: typeof requestSpeech;
  readonly #track: SpeechTrack;
  #running: AbortController | null = null;

  constructor({
    output,
    urls = () => speechServerTtsUrls('/api/v1/tts/preview'),
    request = requestSpeech,
  }: Surroundings) {
    this.#output = output;
    this.#urls = urls;
    this.#request = request;
    this.#track = output.openTrack();
  }

  /** Completes when the sample was heard. */
  readonly previewTtsVoice = async (sample: VoiceSample): Promise<true> => {
    await this.#play([sample]);
    return true;
  };

  /** The sample sentence of each language, one after the other. */
  readonly previewTtsVoices = (voices: readonly VoiceChoice[]): Promise<void> =>
    this.#play(voices.map((choice) => ({ ...choice, text: ttsSampleText(choice.language) })));

  readonly stopTtsPreview = (): void => {
    this.#running?.abort();
    this.#running = null;
    this.#track.clear();
  };

  async #play(voices: readonly VoiceSample[]) {
    this.stopTtsPreview();
    const running = new AbortController();
    const { signal } = running;
    this.#running = running;
    // Called before anything is awaited: outside the user's press the page would stay silent.
    const isUnlocked = this.#output.unlock();
    for (const { text, language, voice } of voices) {
      const body = {
        input: text.trim(),
        language: language.trim().toLowerCase(),
        voice: voice.trim(),
        speed: 1,
      };
      if (!body.input || !body.language || !body.voice)
        throw new Error('TTS preview selection is incomplete.');
      // One voice after the other.
      if (!(await isUnlocked)) throw new Error('TTS preview is unavailable.');
      await this.#fetch(body, signal);
      await this.#track.whenQuiet();
      if (signal.aborted) return;
    }
  }

  async #fetch(body: object, signal: AbortSignal) {
    let failure: unknown = new Error('TTS preview is unavailable.');
    for (const url of this.#urls()) {
      signal.throwIfAborted();
      try {
        // The next address is only for when this one fails.
        return await this.#request({
          url,
          body,
          failure: 'TTS preview failed',
          signal,
          onSound: (sound) => void this.#track.play(sound),
        });
      } catch (error) {
        signal.throwIfAborted();
        failure = error;
        this.#track.clear();
      }
    }
    throw failure;
  }
}

export const speechPreview = new SpeechPreview({ output: readAloudPlayer.output });
