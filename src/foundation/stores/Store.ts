import { useSyncExternalStore } from 'react';

/** A value that is replaced, never changed in place, and that tells when it was. */
export type Readable<State> = {
  getSnapshot: () => State;
  subscribe: (listener: () => void) => () => void;
};

/** One value with its listeners: the least that a screen's state without React needs. */
export class Store<State> implements Readable<State> {
  #state: State;
  readonly #listeners = new Set<() => void>();

  constructor(state: State) {
    this.#state = state;
  }

  readonly getSnapshot = (): State => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  readonly set = (state: State): void => {
    if (Object.is(state, this.#state)) return;
    this.#state = state;
    for (const listener of this.#listeners) listener();
  };

  /** Lays fields over a state that is an object. Tells nobody of what was so before. */
  readonly patch = (fields: Partial<State>): void => {
    const names = Object.keys(fields) as (keyof State)[];
    if (names.some((name) => !Object.is(fields[name], this.#state[name])))
      this.set({ ...this.#state, ...fields });
  };
}

type StatesOf<Sources> = {
  [Index in keyof Sources]: Sources[Index] extends Readable<infer State> ? State : never;
};

/**
 * What follows from other stores. Computed when somebody looks, and only anew when one of them has
 * changed. With `isSame` an equal result stays the same object, so that nothing is drawn again.
 */
export function derive<const Sources extends readonly Readable<unknown>[], State>(
  sources: Sources,
  compute: (...states: StatesOf<Sources>) => State,
  isSame: (one: State, other: State) => boolean = Object.is,
): Readable<State> {
  let last: { states: readonly unknown[]; result: State } | null = null;
  return {
    getSnapshot: () => {
      const states = sources.map((source) => source.getSnapshot());
      if (!last || states.some((state, index) => state !== last?.states[index])) {
        // One state a source, in their order.
        const result = compute(...(states as StatesOf<Sources>));
        last = { states, result: last && isSame(last.result, result) ? last.result : result };
      }
      return last.result;
    },
    subscribe: (listener) => {
      const ends = sources.map((source) => source.subscribe(listener));
      return () => ends.forEach((end) => end());
    },
  };
}

/** Calls `run` now and whenever the value has changed, until the returned function is called. */
export function watch<State>(store: Readable<State>, run: (state: State) => void): () => void {
  let last = store.getSnapshot();
  const end = store.subscribe(() => {
    const state = store.getSnapshot();
    if (Object.is(state, last)) return;
    last = state;
    run(state);
  });
  run(last);
  return end;
}

/**
 * Draws again when the store's value changes, or with `select` only when that part of it does.
 * `select` must pick, not build: a new object each time would never come to rest.
 */
export function useStore<State>(store: Readable<State>): State;
export function useStore<State, Part>(store: Readable<State>, select: (state: State) => Part): Part;
export function useStore<State, Part>(store: Readable<State>, select?: (state: State) => Part) {
  return useSyncExternalStore(store.subscribe, () => {
    const state = store.getSnapshot();
    return select ? select(state) : state;
  });
}
