import { type Clock, systemClock } from '../../foundation/clock';
import {
  type AudioSession,
  isMicrophoneInUse,
  platformAudioSession,
  setAudioSessionType,
} from '../audio/audioSession';
import { resumeAudioContext } from '../audio/resumeAudioContext';
import type { ReadAloudAudioSession } from '../readAloud';
import { SpeechTrack } from './SpeechTrack';

type SpeechOutputOptions = {
  volume: number;
  /** Whether the browser keeps the page silent until it is pressed. */
  onLocked: (isLocked: boolean) => void;
  /** Whether the phone's silent switch mutes the page as well. */
  onSilentSwitch: (isMuting: boolean) => void;
};

type Platform = {
  clock?: Clock;
  createContext?: () => AudioContext | null;
  audioSession?: () => AudioSession | undefined;
};

/** An audio context that may run needs a moment to start. Only then is the user asked to press. */
const mayStartByItselfMs = 1000;

const browserContext = () => ('AudioContext' in globalThis ? new AudioContext() : null);

function isApplePhone(): boolean {
  const device = globalThis.navigator as Navigator | undefined;
  if (!device) return false;
  const { userAgent, platform, maxTouchPoints } = device;
  return /iPad|iPhone|iPod/i.test(userAgent) || (platform === 'MacIntel' && maxTouchPoints > 1);
}

/** The page's way to the loudspeaker: opens it when it is first needed, and knows when it is locked. */
export class SpeechOutput {
  readonly #options: SpeechOutputOptions;
  readonly #platform: Required<Platform>;
  #speaker: { context: AudioContext; destination: GainNode } | null = null;
  #volume: number;
  #stopWaiting: (() => void) | null = null;
  /** What iPhones are told about the page's sound. */
  sessionType: ReadAloudAudioSession = 'playback';

  constructor(
    options: SpeechOutputOptions,
    {
      clock = systemClock,
      createContext = browserContext,
      audioSession = platformAudioSession,
    }: Platform = {},
  ) {
    this.#options = options;
    this.#volume = options.volume;
    this.#platform = { clock, createContext, audioSession };
  }

  readonly openTrack = (): SpeechTrack =>
    new SpeechTrack({
      loudspeaker: () => this.#open(),
      now: () => this.#speaker?.context.currentTime ?? 0,
    });

  readonly setVolume = (volume: number): void => {
    this.#volume = volume;
    if (!this.#speaker) return;
    const { context, destination } = this.#speaker;
    destination.gain.setValueAtTime(volume, context.currentTime);
  };

  /** To be called within the user's press; false when the page stays silent. */
  readonly unlock = async (): Promise<boolean> => {
    const speaker = this.#open();
    if (!speaker) return false;
    const { context, destination } = speaker;
    try {
      await resumeAudioContext(context, { clock: this.#platform.clock });
    } catch {
      this.#options.onLocked(true);
      return false;
    }
    this.#hearState(context);
    // Some phones open the loudspeaker only with the first sound.
    const silence = context.createBufferSource();
    silence.buffer = context.createBuffer(1, 1, context.sampleRate);
    silence.connect(destination);
    silence.start();
    return true;
  };

  readonly describe = (): { contextState: string | null; audioSessionType: string | null } => ({
    contextState: this.#speaker?.context.state ?? null,
    audioSessionType: this.#platform.audioSession()?.type ?? null,
  });

  #open() {
    const session = this.#platform.audioSession();
    this.#options.onSilentSwitch(!session && isApplePhone());
    // "playback" would take the microphone from a meeting that is being recorded.
    const type = isMicrophoneInUse() ? 'play-and-record' : this.sessionType;
    if (session?.type !== type) setAudioSessionType(session, type);

    if (!this.#speaker || this.#speaker.context.state === 'closed') {
      const context = this.#platform.createContext();
      if (!context) return null;
      const destination = context.createGain();
      destination.gain.value = this.#volume;
      destination.connect(context.destination);
      this.#speaker = { context, destination };
      context.onstatechange = () => this.#hearState(context);
    }
    this.#hearState(this.#speaker.context);
    return this.#speaker;
  }

  #hearState(context: AudioContext) {
    if (this.#speaker?.context !== context) return;
    if (context.state === 'running') {
      this.#stopWaiting?.();
      this.#stopWaiting = null;
      this.#options.onLocked(false);
      return;
    }
    this.#stopWaiting ??= this.#platform.clock.after(mayStartByItselfMs, () => {
      this.#stopWaiting = null;
      this.#options.onLocked(true);
    });
  }
}
