export type NoticeTone = 'success' | 'warning';

export type ShownNotices = Partial<Record<NoticeTone, string>>;

/** The short messages over a page: one of each tone at a time, each for as long as it was given. */
export class Notices {
  #shown: ShownNotices = {};
  readonly #timers = new Map<NoticeTone, ReturnType<typeof setTimeout>>();
  readonly #listeners = new Set<() => void>();

  readonly getSnapshot = (): ShownNotices => this.#shown;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** The same text while it is still shown changes nothing, not even its time. */
  readonly show = (tone: NoticeTone, text: string, forMs: number): void => {
    if (this.#shown[tone] === text) return;
    this.clear(tone);
    this.#set({ ...this.#shown, [tone]: text });
    this.#timers.set(
      tone,
      setTimeout(() => this.clear(tone), forMs),
    );
  };

  readonly clear = (tone: NoticeTone): void => {
    clearTimeout(this.#timers.get(tone));
    this.#timers.delete(tone);
    const { [tone]: gone, ...others } = this.#shown;
    if (gone !== undefined) this.#set(others);
  };

  readonly dispose = (): void => {
    for (const timer of this.#timers.values()) clearTimeout(timer);
  };

  #set(shown: ShownNotices) {
    this.#shown = shown;
    for (const listener of this.#listeners) listener();
  }
}
