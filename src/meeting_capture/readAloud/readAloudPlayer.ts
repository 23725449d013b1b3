import { type Readable, Store } from '../../foundation/stores/Store';
import { type ReadAloudEngine, silentReadAloud } from '../readAloud';
import {
  loadPlaybackPreferences,
  savePlaybackPreferences,
  speedOf,
  volumeOf,
} from './playbackPreferences';
import { silentPlayback, type TtsPlaybackState } from './ttsPlaybackState';

export type { TtsPlaybackState };

/** Speaks the translations of a meeting in their order. Leaves what is spoken, and by whom, to others. */
export class ReadAloudPlayer implements ReadAloudEngine {
  readonly #state = new Store<TtsPlaybackState>({
    ...silentPlayback,
    ...loadPlaybackPreferences(),
  });

  get state(): Readable<TtsPlaybackState> {
    return this.#state;
  }

  readonly enqueueTranslationSpeech = silentReadAloud.enqueueTranslationSpeech;
  readonly setTtsResumeText = silentReadAloud.setTtsResumeText;
  readonly isLikelyTtsEcho = silentReadAloud.isLikelyTtsEcho;
  readonly isTtsRecentlyActive = silentReadAloud.isTtsRecentlyActive;
  readonly getTtsAudioDiagnostics = silentReadAloud.getTtsAudioDiagnostics;
  readonly unlockTtsAudio = silentReadAloud.unlockTtsAudio;

  /** Silences at once; what was waiting is not spoken any more. */
  readonly pauseTtsPlayback = (): void => this.#state.patch({ paused: true });

  /** To be called within the user's press: "Play", also where the browser kept the page silent. */
  readonly resumeTtsPlayback = (): boolean => {
    const { paused, activationRequired } = this.#state.getSnapshot();
    this.#state.patch({ paused: false, activationRequired: false });
    return paused || activationRequired;
  };

  readonly resetTtsPlayback = (): void => {
    const { volume, speed } = this.#state.getSnapshot();
    this.#state.set({ ...silentPlayback, volume, speed });
  };

  /** Takes any value and returns the one that now holds. */
  readonly setTtsVolume = (value: unknown): number => {
    this.#state.patch({ volume: volumeOf(value) });
    return this.#savePreferences().volume;
  };

  /** Takes any value and returns the one that now holds: from the next sentence on. */
  readonly setTtsSpeed = (value: unknown): number => {
    this.#state.patch({ speed: speedOf(value) });
    return this.#savePreferences().speed;
  };

  #savePreferences(): TtsPlaybackState {
    const state = this.#state.getSnapshot();
    savePlaybackPreferences(state);
    return state;
  }
}

/** The one voice of the app. */
export const readAloudPlayer = new ReadAloudPlayer();
