import { KeyedStore } from './KeyedStore';

/**
 * Half-written texts by id. They outlive the screens where they are written; before the browser leaves
 * the app with one of them, it asks.
 */
export class DraftStore<Draft> extends KeyedStore<Draft> {
  readonly #isWritten: (draft: Draft) => boolean;

  /** `isWritten` tells whether something would be lost with a draft. */
  constructor(isWritten: (draft: Draft) => boolean) {
    super();
    this.#isWritten = isWritten;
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
    if (this.#isAnyWritten()) event.preventDefault();
  };
}
