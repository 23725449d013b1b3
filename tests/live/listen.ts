/** One text as it was played; times are seconds of the page's audio clock. */
export type HeardSound = {
  pitch: number;
  startsAt: number;
  endsAt: number;
  /** When the page handed it over. */
  askedAt: number;
};

declare global {
  interface Window {
    heardSounds: HeardSound[];
  }
}

/** Writes down what a page gives to the loudspeaker. Runs in the page, before its own scripts. */
export function listen() {
  window.heardSounds = [];

  function describe({ buffer, context }: AudioBufferSourceNode, startsAt: number): HeardSound {
    const { duration } = buffer!;
    const samples = buffer!.getChannelData(0);
    const rises = samples.filter((sample, at) => at > 0 && samples[at - 1]! < 0 && sample >= 0);
    const endsAt = startsAt + duration;
    return { pitch: rises.length / duration, startsAt, endsAt, askedAt: context.currentTime };
  }

  window.AudioContext = class extends AudioContext {
    override createBufferSource() {
      const source = super.createBufferSource();
      const start = source.start.bind(source);
      const stop = source.stop.bind(source);
      let sound: HeardSound | null = null;
      source.start = (when = 0) => {
        start(when);
        // A single sample only opens the loudspeaker.
        if (source.buffer!.length === 1) return;
        sound = describe(source, when);
        window.heardSounds.push(sound);
      };
      source.stop = (when = 0) => {
        stop(when);
        if (!sound) return;
        sound.endsAt = Math.min(sound.endsAt, this.currentTime);
        window.heardSounds = window.heardSounds.filter(({ startsAt, endsAt }) => startsAt < endsAt);
      };
      return source;
    }
  };
}
