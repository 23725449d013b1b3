import type { SpeechSound } from './speechSound';

/** What a track plays on; null where there is no audio at all. */
type Loudspeaker = () => { context: AudioContext; destination: AudioNode } | null;

export type PlayingSound = { endsAt: number; stop: () => void };

/** Time to hand a sound to the audio thread before it is due. */
const leadSeconds = 0.02;

/** Null for a sound that no browser can play, say at an absurd rate: it must not stop the next ones. */
function bufferOf({ channels, sampleRate }: SpeechSound, context: AudioContext) {
  try {
    const buffer = context.createBuffer(channels.length, channels[0]!.length, sampleRate);
    for (const [channel, samples] of channels.entries()) buffer.copyToChannel(samples, channel);
    return buffer;
  } catch {
    return null;
  }
}

/** Plays sounds one after the other, without gaps. Times are seconds of the audio clock. */
export class SpeechTrack {
  readonly #loudspeaker: Loudspeaker;
  readonly #now: () => number;
  readonly #playing = new Set<PlayingSound>();
  #free = 0;
  #waiting: (() => void)[] = [];

  constructor({ loudspeaker, now }: { loudspeaker: Loudspeaker; now: () => number }) {
    this.#loudspeaker = loudspeaker;
    this.#now = now;
  }

  get now(): number {
    return this.#now();
  }

  /** The next sound begins no earlier than this. */
  readonly waitUntil = (time: number): void => {
    this.#free = Math.max(this.#free, time);
  };

  /** Sounds that were to come after `time` have been stopped; the next one takes their place. */
  readonly continueFrom = (time: number): void => {
    this.#free = Math.max(this.#now(), time);
  };

  readonly play = (
    sound: SpeechSound,
    onEnded: (playing: PlayingSound) => void = () => {},
  ): PlayingSound | null => {
    const speaker = this.#loudspeaker();
    if (!speaker) return null;
    const { context, destination } = speaker;
    const buffer = bufferOf(sound, context);
    if (!buffer) return null;
    const source = context.createBufferSource();
    source.buffer = buffer;
    source.connect(destination);

    const startsAt = Math.max(context.currentTime + leadSeconds, this.#free);
    const playing: PlayingSound = {
      endsAt: startsAt + buffer.duration,
      stop: () => {
        source.onended = null;
        source.stop();
        source.disconnect();
        this.#forget(playing);
      },
    };
    this.#free = playing.endsAt;
    this.#playing.add(playing);
    source.onended = () => {
      source.disconnect();
      this.#forget(playing);
      onEnded(playing);
    };
    source.start(startsAt);
    return playing;
  };

  /** Silences all of it at once. */
  readonly clear = (): void => {
    for (const sound of this.#playing) sound.stop();
    this.#free = this.#now();
  };

  /** Completes when nothing is left to be heard, also when that is because it was cleared. */
  readonly whenQuiet = (): Promise<void> =>
    new Promise((resolve) => {
      if (this.#playing.size === 0) resolve();
      else this.#waiting.push(resolve);
    });

  #forget(sound: PlayingSound) {
    this.#playing.delete(sound);
    if (this.#playing.size > 0) return;
    for (const resolve of this.#waiting.splice(0)) resolve();
  }
}
