import { endsWithPause } from './endsWithPause';
import { SpeechStalled } from './requestSpeech';
import type { SpeechSound } from './speechSound';
import type { PlayingSound, SpeechTrack } from './SpeechTrack';

export type Speech = {
  baseUrl: string;
  apiKey: string;
  text: string;
  language: string;
  voice: string;
  /** The whole translation that `text` belongs to. */
  displayText: string;
};

type SpeechQueueOptions = {
  /** Completes when all of the speech has come; what came before a failure is played. */
  fetchSpeech: (
    speech: Speech,
    options: { signal: AbortSignal; onSound: (sound: SpeechSound) => void },
  ) => Promise<void>;
  track: Pick<SpeechTrack, 'now' | 'play' | 'waitUntil' | 'continueFrom' | 'clear'>;
  /** The text whose turn it is, or null when there is nothing left to say. */
  onSpeaking: (text: string | null) => void;
  onSpoken: (speech: Speech) => void;
};

/** One text on its way from the service to the loudspeaker. */
class SpeechJob {
  readonly speech: Speech;
  readonly request = new AbortController();
  readonly playing = new Set<PlayingSound>();
  /** Sound that came before it was this text's turn. */
  early: SpeechSound[] = [];
  firstSoundAt: number | null = null;
  isComplete = false;
  /** Set when it is this text's turn: when the text before it ends, and the pause that follows. */
  turn: { previousEndsAt: number; pauseSeconds: number } | null = null;
  endsAt = 0;

  constructor(speech: Speech) {
    this.speech = speech;
  }

  get isOver(): boolean {
    return this.turn !== null && this.isComplete && this.playing.size === 0;
  }

  cancel() {
    this.request.abort();
    for (const sound of this.playing) sound.stop();
  }
}

const mostJobs = 3;
const pauseSeconds = 0.2;

/**
 * Speaks texts in the order in which they come. The next ones are fetched while one is heard, and
 * none is heard before all of the one before has come. A text that fails costs only itself.
 */
export class SpeechQueue {
  readonly #options: SpeechQueueOptions;
  #waiting: Speech[] = [];
  #jobs: SpeechJob[] = [];

  constructor(options: SpeechQueueOptions) {
    this.#options = options;
  }

  get isEmpty(): boolean {
    return this.#jobs.length === 0;
  }

  readonly add = (speech: Speech): void => {
    this.#waiting.push(speech);
    this.#advance();
  };

  /** Silences what is heard and forgets what was to come. */
  readonly clear = (): void => {
    const jobs = this.#jobs;
    this.#waiting = [];
    this.#jobs = [];
    for (const job of jobs) job.cancel();
    this.#options.track.clear();
    this.#options.onSpeaking(null);
  };

  /** After a change of speed: fetches all texts anew but the one that is being said. */
  readonly fetchAgain = (): void => {
    const [head, ...later] = this.#jobs;
    if (!head || later.length === 0) return;
    this.#jobs = [head];
    for (const job of later) job.cancel();
    this.#waiting.unshift(...later.map(({ speech }) => speech));
    this.#options.track.continueFrom(head.endsAt);
    this.#advance();
  };

  #advance() {
    for (let isMoving = true; isMoving;) {
      while (this.#waiting.length > 0 && this.#jobs.length < mostJobs)
        void this.#fetch(new SpeechJob(this.#waiting.shift()!));
      this.#giveTurns();
      const over = this.#jobs.filter((job) => job.isOver);
      this.#jobs = this.#jobs.filter((job) => !over.includes(job));
      for (const { speech } of over) this.#options.onSpoken(speech);
      isMoving = over.length > 0;
    }
    this.#options.onSpeaking(this.#jobs[0]?.speech.text ?? null);
  }

  async #fetch(job: SpeechJob) {
    this.#jobs.push(job);
    try {
      await this.#options.fetchSpeech(job.speech, {
        signal: job.request.signal,
        onSound: (sound) => this.#hear(job, sound),
      });
    } catch (error) {
      if (!this.#jobs.includes(job)) return;
      if (error instanceof SpeechStalled)
        console.warn('[Velmio TTS] Request stalled with no response and was aborted', error);
      else console.warn('[Velmio TTS]', error);
    }
    if (!this.#jobs.includes(job)) return;
    job.isComplete = true;
    this.#advance();
  }

  #hear(job: SpeechJob, sound: SpeechSound) {
    if (!this.#jobs.includes(job)) return;
    job.firstSoundAt ??= this.#options.track.now;
    if (job.turn) this.#play(job, sound);
    else job.early.push(sound);
  }

  #giveTurns() {
    let previous: SpeechJob | null = null;
    for (const job of this.#jobs) {
      if (previous && !previous.isComplete) return;
      if (!job.turn) {
        job.turn = {
          previousEndsAt: previous?.endsAt ?? 0,
          pauseSeconds: previous && endsWithPause(previous.speech.text) ? pauseSeconds : 0,
        };
        for (const sound of job.early.splice(0)) this.#play(job, sound);
      }
      previous = job;
    }
  }

  #play(job: SpeechJob, sound: SpeechSound) {
    const { track } = this.#options;
    const { previousEndsAt, pauseSeconds: pause } = job.turn!;
    // Speech that comes after the text before it has ended has had its pause already.
    if (job.endsAt === 0 && (job.firstSoundAt ?? 0) < previousEndsAt)
      track.waitUntil(previousEndsAt + pause);
    const playing = track.play(sound, (ended) => {
      job.playing.delete(ended);
      if (this.#jobs.includes(job)) this.#advance();
    });
    if (!playing) return;
    job.playing.add(playing);
    job.endsAt = playing.endsAt;
  }
}
