import { hasSignedOut } from '../api/storedSession';
import { KeyedStore } from './KeyedStore';

const stores: Pick<KeyedStore<unknown>, 'removeWhere'>[] = [];

/** Drops all that was being written in a project that is gone. */
export const forgetDrafts = (projectId: string): void =>
  stores.forEach((store) =>
    store.removeWhere((_draft, key) => key === projectId || key.startsWith(`${projectId}/`)),
  );

/**
 * Half-written texts by id, which begins with the project that they belong to, as in "p1/t1". They
 * outlive the screens where they are written; before the browser leaves the app with one of them, it
 * asks.
 */
export class DraftStore<Draft> extends KeyedStore<Draft> {
  readonly #isWritten: (draft: Draft) => boolean;

  /** `isWritten` tells whether something would be lost with a draft. */
  constructor(isWritten: (draft: Draft) => boolean) {
    super();
    this.#isWritten = isWritten;
    stores.push(this);
  }

  protected override onChanged(): void {
    // Browsers keep a page for the way back only while nobody listens.
    if (this.#isAnyWritten()) window.addEventListener('beforeunload', this.#askBeforeUnload);
    else window.removeEventListener('beforeunload', this.#askBeforeUnload);
  }

  #isAnyWritten(): boolean {
    return this.values().some(this.#isWritten);
  }

  readonly #askBeforeUnload = (event: BeforeUnloadEvent): void => {
    if (!this.#isAnyWritten() || hasSignedOut()) return;
    event.preventDefault();
    // What Chrome needed before 119.
    event.returnValue = true;
  };
}
