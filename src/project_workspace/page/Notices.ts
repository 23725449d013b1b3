import { Store } from '../../foundation/stores/Store';

type NoticeTone = 'success' | 'warning';

type ShownNotices = Partial<Record<NoticeTone, string>>;

/** The short messages over a page: one of each tone at a time, each for as long as it was given. */
export class Notices extends Store<ShownNotices> {
  readonly #timers = new Map<NoticeTone, ReturnType<typeof setTimeout>>();

  constructor() {
    super({});
  }

  /** The same text while it is still shown changes nothing, not even its time. */
  readonly show = (tone: NoticeTone, text: string, forMs: number): void => {
    if (this.getSnapshot()[tone] === text) return;
    this.clear(tone);
    this.patch({ [tone]: text });
    this.#timers.set(
      tone,
      setTimeout(() => this.clear(tone), forMs),
    );
  };

  readonly clear = (tone: NoticeTone): void => {
    clearTimeout(this.#timers.get(tone));
    this.#timers.delete(tone);
    const { [tone]: gone, ...others } = this.getSnapshot();
    if (gone !== undefined) this.set(others);
  };

  readonly dispose = (): void => {
    for (const timer of this.#timers.values()) clearTimeout(timer);
  };
}
