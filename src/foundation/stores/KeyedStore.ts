import { onUserChange } from '../session/userScopedState';

/**
 * Values held in memory by id, for screens that share what they have loaded. Values are replaced,
 * never changed in place. Tells only the subscribers of the id that changed; empties itself when
 * another user signs in.
 */
export class KeyedStore<Value> {
  readonly #values = new Map<string, Value>();
  readonly #listeners = new Map<string, Set<() => void>>();

  constructor() {
    onUserChange(() => {
      this.#values.clear();
      for (const key of this.#listeners.keys()) this.#notify(key);
    });
  }

  get = (key: string): Value | undefined => this.#values.get(key);

  values = (): Value[] => [...this.#values.values()];

  set = (key: string, value: Value): void => {
    this.#values.set(key, value);
    this.#notify(key);
  };

  remove = (key: string): void => {
    if (this.#values.delete(key)) this.#notify(key);
  };

  removeWhere = (isGone: (value: Value, key: string) => boolean): void => {
    for (const [key, value] of this.#values) if (isGone(value, key)) this.remove(key);
  };

  subscribe(key: string, listener: () => void): () => void {
    const listeners = this.#listeners.get(key) ?? new Set();
    this.#listeners.set(key, listeners.add(listener));
    return () => {
      listeners.delete(listener);
      if (listeners.size === 0 && this.#listeners.get(key) === listeners) {
        this.#listeners.delete(key);
      }
    };
  }

  /** For stores that have more to do than to tell their subscribers. */
  protected onChanged?(): void;

  #notify(key: string) {
    this.onChanged?.();
    this.#listeners.get(key)?.forEach((listener) => listener());
  }
}
