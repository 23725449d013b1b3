import type { Clock } from '../../foundation/clock';
import type { LiveSessionEvent, LiveSessionPlugin } from '../../foundation/phone/liveSessionPlugin';
import { ignoreFailure } from '../../foundation/phone/plugins';

type PhoneEventLogOptions = {
  plugin: Pick<LiveSessionPlugin, 'drain' | 'ack'>;
  clock: Pick<Clock, 'after'>;
  ackAfterMs: number;
  apply: (event: LiveSessionEvent) => void;
  /** The plugin has dropped events that nobody had fetched. */
  onOverflow: () => void;
};

/**
 * The page's end of the plugin's log. Each event is applied once and in its order, whether it was
 * pushed to a page that is awake or fetched by one that has slept.
 */
export class PhoneEventLog {
  readonly #options: PhoneEventLogOptions;
  #lastSeq = 0;
  #work: Promise<void> = Promise.resolve();
  #stopAckTimer: (() => void) | null = null;
  #isClosed = false;

  constructor(options: PhoneEventLogOptions) {
    this.#options = options;
  }

  /** All work on the log runs through here; a step that fails stops no later one. */
  inTurn(step: () => Promise<void>): Promise<void> {
    this.#work = this.#work.then(step).catch(ignoreFailure);
    return this.#work;
  }

  hear(event: LiveSessionEvent): void {
    void this.inTurn(async () => {
      if (event.seq > this.#lastSeq + 1) await this.drain();
      this.#apply(event);
    });
  }

  /** Fetches what the page has missed. To be called within `inTurn`. */
  async drain(): Promise<void> {
    const { plugin, onOverflow } = this.#options;
    const { events, overflowed } = await plugin.drain({ afterSeq: this.#lastSeq });
    if (overflowed && !this.#isClosed) onOverflow();
    for (const event of events) this.#apply(event);
  }

  #apply(event: LiveSessionEvent) {
    if (this.#isClosed || event.seq <= this.#lastSeq) return;
    this.#lastSeq = event.seq;
    // Later events don't restart the timer: in lively talk the log would never be emptied.
    this.#stopAckTimer ??= this.#options.clock.after(this.#options.ackAfterMs, () => this.#ack());
    try {
      this.#options.apply(event);
    } catch (error) {
      console.error('[Velmio live]', error instanceof Error ? error.name : 'failed');
    }
  }

  #ack() {
    this.#stopAckTimer?.();
    this.#stopAckTimer = null;
    this.#options.plugin.ack({ seq: this.#lastSeq }).catch(ignoreFailure);
  }

  close(): void {
    this.#isClosed = true;
    if (this.#stopAckTimer) this.#ack();
  }
}
