import { type Clock, systemClock } from '../../foundation/clock';
import { type Readable, Store } from '../../foundation/stores/Store';
import type { ReadAloudAudioSession, ReadAloudEngine, TtsSpeechRequest } from '../readAloud';
import { EchoMemory } from './EchoMemory';
import {
  loadPlaybackPreferences,
  savePlaybackPreferences,
  speedOf,
  volumeOf,
} from './playbackPreferences';
import { requestSpeech } from './requestSpeech';
import { SpeechOutput } from './SpeechOutput';
import { type Speech, SpeechQueue } from './SpeechQueue';
import { silentPlayback, type TtsPlaybackState } from './ttsPlaybackState';

export type { TtsPlaybackState };

/** A player outside the page, which speaks in its place while the phone itself records. */
export type NativeTtsPlayer = {
  pause: () => void;
  resume: () => void;
  setVolume: (volume: number) => void;
  setSpeed: (speed: number) => void;
  stop: () => void;
};

type NativePlayback = Partial<
  Pick<TtsPlaybackState, 'paused' | 'playing' | 'currentText' | 'latestText'>
>;

type Surroundings = {
  clock?: Clock;
  output?: (options: ConstructorParameters<typeof SpeechOutput>[0]) => SpeechOutput;
  request?: typeof requestSpeech;
};

const mostKeys = 2000;
const recentlyMs = 15_000;

/**
 * Speaks the translations of a meeting, each once and in their order. Knows when it must be silent
 * and what to say afterwards; leaves what is read, and by which voice, to its callers.
 */
export class ReadAloudPlayer implements ReadAloudEngine {
  readonly output: SpeechOutput;
  readonly #clock: Clock;
  readonly #state = new Store<TtsPlaybackState>({
    ...silentPlayback,
    ...loadPlaybackPreferences(),
  });
  readonly #queue: SpeechQueue;
  readonly #echoes = new EchoMemory();
  readonly #acceptedKeys = new Set<string>();
  #native: NativeTtsPlayer | null = null;
  #latest: Speech | null = null;
  /**
   * Texts were left out while the player was silent: the latest translation is said in their place
   * as soon as it can be heard.
   */
  #isBehind = false;
  #resumeCount = 0;
  #lastRequestAtMs: number | null = null;

  constructor({
    clock = systemClock,
    output = (options) => new SpeechOutput(options),
    request = requestSpeech,
  }: Surroundings = {}) {
    this.#clock = clock;
    this.output = output({
      volume: this.#now.volume,
      onLocked: (isLocked) => this.#hearLock(isLocked),
      onSilentSwitch: (requiresSilentModeOff) => this.#state.patch({ requiresSilentModeOff }),
    });
    this.#queue = new SpeechQueue({
      track: this.output.openTrack(),
      fetchSpeech: async ({ baseUrl, apiKey, text, language, voice }, { signal, onSound }) => {
        let hasSound = false;
        await request({
          signal,
          onSound: (sound) => {
            hasSound = true;
            this.#state.patch({ isSpeechMissing: false });
            onSound(sound);
          },
          url: `${baseUrl}/v1/audio/speech`,
          apiKey,
          body: {
            input: text,
            language,
            voice,
            normalize_text: true,
            speed: this.#now.speed,
            stream: true,
            cache: true,
          },
          failure: 'TTS request failed',
        }).finally(() => {
          if (!hasSound && !signal.aborted) this.#state.patch({ isSpeechMissing: true });
        });
      },
      onSpeaking: (text) => this.#state.patch({ playing: text !== null, currentText: text ?? '' }),
      // In fast talk the voice lags behind, and its echo is heard long after the request.
      onSpoken: ({ displayText }) => this.#echoes.remember(displayText, this.#clock.monotonicMs()),
    });
  }

  get state(): Readable<TtsPlaybackState> {
    return this.#state;
  }

  readonly enqueueTranslationSpeech = (request: TtsSpeechRequest): boolean => {
    const text = request.text.trim();
    const displayText = (request.displayText || text).trim();
    const { key } = request;
    const resumeText = request.resumeText || displayText;
    if (!text || !this.setTtsResumeText({ ...request, text: resumeText })) return false;
    if (this.#now.paused || !key || this.#acceptedKeys.has(key)) return false;

    this.#acceptedKeys.add(key);
    const [oldestKey] = this.#acceptedKeys;
    if (this.#acceptedKeys.size > mostKeys) this.#acceptedKeys.delete(oldestKey!);
    this.#lastRequestAtMs = this.#clock.monotonicMs();
    this.#echoes.remember(displayText, this.#lastRequestAtMs);
    if (this.#now.activationRequired) this.#isBehind = true;
    if (!this.#isBehind) this.#queue.add({ ...this.#latest!, text, displayText });
    return true;
  };

  /** Sets what "Play" says after a pause. */
  readonly setTtsResumeText = ({
    runtime,
    ...speech
  }: Pick<TtsSpeechRequest, 'runtime' | 'text' | 'language' | 'voice'>): boolean => {
    const text = speech.text.trim();
    const language = speech.language.trim().toLowerCase();
    const voice = speech.voice.trim();
    const { configured, baseUrl, apiKey } = runtime;
    if (!text || !language || !voice || !configured || !baseUrl || !apiKey) return false;
    this.#latest = { baseUrl, apiKey, text, language, voice, displayText: text };
    this.#state.patch({ latestText: text });
    return true;
  };

  /** Silences at once; what was waiting is not spoken any more. */
  readonly pauseTtsPlayback = (): void => {
    this.#isBehind = false;
    this.#queue.clear();
    this.#state.patch({ paused: true });
    this.#native?.pause();
  };

  /** To be called within the user's press: "Play", also where the browser kept the page silent. */
  readonly resumeTtsPlayback = (): boolean => {
    const { paused, activationRequired } = this.#now;
    if (!paused && !activationRequired) return false;
    if (paused) {
      this.#resumeCount += 1;
      this.#isBehind = true;
      this.#state.patch({ paused: false });
      this.#native?.resume();
    }
    void this.unlockTtsAudio().then(() => this.#catchUp());
    return activationRequired || this.#latest !== null;
  };

  readonly resetTtsPlayback = (): void => {
    this.#native?.stop();
    this.#isBehind = false;
    this.#latest = null;
    this.#queue.clear();
    this.output.sessionType = 'playback';
    const { volume, speed } = this.#now;
    this.#state.patch({ ...silentPlayback, volume, speed });
  };

  /** Takes any value and returns the one that now holds. */
  readonly setTtsVolume = (value: unknown): number => {
    const volume = volumeOf(value);
    this.output.setVolume(volume);
    this.#state.patch({ volume });
    savePlaybackPreferences(this.#now);
    this.#native?.setVolume(volume);
    return volume;
  };

  /** Takes any value and returns the one that now holds: from the next sentence on. */
  readonly setTtsSpeed = (value: unknown): number => {
    const speed = speedOf(value);
    const isChanged = speed !== this.#now.speed;
    this.#state.patch({ speed });
    savePlaybackPreferences(this.#now);
    if (isChanged) this.#queue.fetchAgain();
    this.#native?.setSpeed(speed);
    return speed;
  };

  /** How often "Play" has ended a pause. */
  readonly getTtsResumeCount = (): number => this.#resumeCount;

  readonly unlockTtsAudio = async (sessionType?: ReadAloudAudioSession): Promise<boolean> => {
    if (this.#native) {
      this.#state.patch({ activationRequired: false });
      return true;
    }
    if (sessionType) this.output.sessionType = sessionType;
    return this.output.unlock();
  };

  readonly getTtsAudioDiagnostics = () => this.output.describe();

  readonly setNativeTtsPlayer = (player: NativeTtsPlayer | null): void => {
    this.#native = player;
  };

  readonly updateTtsFromNativePlayer = (playback: NativePlayback): void =>
    this.#state.patch({
      paused: Boolean(playback.paused),
      playing: Boolean(playback.playing),
      currentText: playback.currentText ?? '',
      latestText: playback.latestText ?? '',
      activationRequired: false,
      requiresSilentModeOff: false,
      isSpeechMissing: false,
    });

  readonly isLikelyTtsEcho = (text: string, nowMs = this.#clock.monotonicMs()): boolean =>
    this.#echoes.isEcho(text, nowMs);

  readonly isTtsRecentlyActive = (nowMs = this.#clock.monotonicMs()): boolean =>
    this.#now.playing ||
    (this.#lastRequestAtMs !== null && nowMs - this.#lastRequestAtMs <= recentlyMs);

  get #now(): TtsPlaybackState {
    return this.#state.getSnapshot();
  }

  /**
   * While the browser keeps the page silent, waiting texts are dropped: they would come too late.
   */
  #hearLock(isLocked: boolean) {
    this.#state.patch({ activationRequired: isLocked });
    if (!isLocked) return this.#catchUp();
    if (this.#queue.isEmpty) return;
    this.#isBehind = true;
    this.#queue.clear();
  }

  #catchUp() {
    const { paused, activationRequired } = this.#now;
    if (!this.#isBehind || paused || activationRequired) return;
    this.#isBehind = false;
    if (this.#latest) this.#queue.add(this.#latest);
  }
}

/** The one player of the app: two would talk over each other. */
export const readAloudPlayer = new ReadAloudPlayer();
