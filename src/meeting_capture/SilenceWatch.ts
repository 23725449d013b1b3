import type { Clock } from '../foundation/clock';

/**
 * How long the server may owe an answer: on a slow line, a "ping" waits behind the sound that was
 * sent before it.
 */
const silentForMs = 45_000;
/**
 * After a sleep, timers run before the messages that have arrived meanwhile, which get this long to
 * be heard.
 */
const heardWithinMs = 1000;

/** What is known of a server, over all lines to it. */
export type KnownServer = {
  /** Whether it has ever answered a "ping". Some never do, and their silence means nothing. */
  isAnswering: boolean;
};

/** Notices a line that has died without a close: the server owes an answer, and nothing comes. */
export class SilenceWatch {
  readonly #clock: Clock;
  readonly #onSilent: () => void;
  readonly #server: KnownServer;
  #heardAtMs: number;
  #stopWaiting: (() => void) | null = null;

  constructor(clock: Clock, server: KnownServer, onSilent: () => void) {
    this.#clock = clock;
    this.#server = server;
    this.#onSilent = onSilent;
    this.#heardAtMs = clock.monotonicMs();
  }

  /** To be called for everything that arrives; `isAnswer` marks the answer to a "ping". */
  hear({ isAnswer }: { isAnswer: boolean }): void {
    this.#heardAtMs = this.#clock.monotonicMs();
    this.#server.isAnswering ||= isAnswer;
    this.end();
  }

  /**
   * To be called after a "ping" or, with `isEnd`, after "stop", which may take the server a while.
   */
  expectAnswer({ isEnd }: { isEnd: boolean }): void {
    if (!this.#server.isAnswering) return;
    const nowMs = this.#clock.monotonicMs();
    const leftMs = silentForMs - (isEnd ? 0 : nowMs - this.#heardAtMs);
    this.#stopWaiting ??= this.#clock.after(Math.max(0, leftMs), () => {
      this.#stopWaiting = this.#clock.after(heardWithinMs, this.#onSilent);
    });
  }

  end(): void {
    this.#stopWaiting?.();
    this.#stopWaiting = null;
  }
}
