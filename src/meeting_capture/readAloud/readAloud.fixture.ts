/*
 * Joins the real player and the real `SpeechOutput` to a made-up speech service and a made-up
 * audio context, so tests can follow a text from request to loudspeaker without network or sound.
 * The service answers after a delay with silent samples, and the context turns their length into a
 * timer that records the sound in `heard` when it ends. Both run on the test's timers, so fake
 * timers must be on before anything is spoken, and time moves through `wait`.
 */
import { vi } from 'vitest';
import { ReadAloudPlayer } from './readAloudPlayer';
import type { SpeechRequest } from './requestSpeech';
import { SpeechOutput } from './SpeechOutput';

export const runtime = { configured: true, baseUrl: 'https://voice.example', apiKey: 'key' };

/**
 * The fake timers have to cover `performance.now` too, or the audio clock would stand apart from
 * the timers that end the sounds.
 */
const seconds = () => performance.now() / 1000;

/** A loudspeaker on the test's own clock, which writes down what was heard of which length. */
function fakeLoudspeaker() {
  const heard: { lengthMs: number; startsAt: number; endsAt: number }[] = [];
  const context = {
    state: 'running',
    resumes: true,
    onstatechange: () => {},
    get currentTime() {
      return seconds();
    },
    sampleRate: 1000,
    destination: {},
    createGain: () => ({ gain: { value: 1, setValueAtTime() {} }, connect() {} }),
    // At a rate of 1000, a sample lasts a millisecond: 500 samples make 0.5 s.
    createBuffer: (_channels: number, length: number, sampleRate: number) => ({
      length,
      duration: length / sampleRate,
      copyToChannel() {},
    }),
    createBufferSource() {
      let timer: ReturnType<typeof setTimeout>;
      const source = {
        buffer: { length: 0, duration: 0 },
        onended: null as (() => void) | null,
        connect() {},
        disconnect() {},
        start(startsAt = 0) {
          const { length: lengthMs, duration } = source.buffer;
          // `SpeechOutput.unlock` plays a single silent sample, which is no speech and must not
          // show up in `heard`.
          if (lengthMs === 1) return;
          const endsAt = startsAt + duration;
          const finish = () => {
            // A sound that falls due while the context is not running is neither recorded nor
            // reported as ended.
            if (context.state !== 'running') return;
            heard.push({ lengthMs, startsAt, endsAt });
            source.onended?.();
          };
          // Counts from now to the end, including the wait before the start: at 2 s, a sound of 1
          // s due at 2.5 s finishes in 1500 ms.
          timer = setTimeout(finish, (endsAt - seconds()) * 1000);
        },
        stop: () => clearTimeout(timer),
      };
      return source;
    },
    resume() {
      // Never settles, like a browser that holds the sound back until the page is pressed.
      if (!context.resumes) return new Promise<void>(() => {});
      context.state = 'running';
      context.onstatechange();
      return Promise.resolve();
    },
  };
  return { context, heard };
}

type Answer = { afterMs?: number; lengthMs?: number; failure?: Error };

/** A player with a service that answers each text as told. Needs fake timers. */
export function standInPlayer(answers: Record<string, Answer> = {}) {
  const { context, heard } = fakeLoudspeaker();
  const requests: { input: string; speed: number; signal: AbortSignal }[] = [];
  const session = { type: 'auto' };

  async function request({ body, signal, onSound }: SpeechRequest) {
    const { input, speed } = body as { input: string; speed: number };
    requests.push({ input, speed, signal });
    // A text without an answer of its own gets one second of sound after 100 ms.
    const { afterMs = 100, lengthMs = 1000, failure } = answers[input] ?? {};
    await new Promise((resolve) => setTimeout(resolve, afterMs));
    // Looked at after the delay, so a text cancelled in the meantime delivers no sound.
    signal.throwIfAborted();
    if (failure) throw failure;
    onSound({ sampleRate: 1000, channels: [new Float32Array(lengthMs)] });
  }

  const player = new ReadAloudPlayer({
    request,
    output: (options) =>
      new SpeechOutput(options, {
        createContext: () => context as unknown as AudioContext,
        audioSession: () => session,
      }),
  });
  const speak = (...texts: string[]) =>
    texts.map((text) =>
      player.enqueueTranslationSpeech({ key: text, runtime, text, language: 'en', voice: 'Ann' }),
    );
  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  return { player, context, session, heard, requests, speak, wait };
}
