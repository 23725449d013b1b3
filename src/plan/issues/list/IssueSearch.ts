import { Store } from '../../../foundation/stores/Store';

const settleMs = 300;

/** What stands in the search field. It is searched for once the typing pauses. */
export class IssueSearch {
  readonly text = new Store('');
  readonly #search: (text: string) => void;
  #isComposing = false;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(search: (text: string) => void) {
    this.#search = search;
  }

  readonly type = (text: string): void => {
    this.reset(text);
    if (this.#isComposing) return;
    if (text === '') this.apply();
    else this.#timer = setTimeout(this.apply, settleMs);
  };

  /** A character that is still being put together is no word to look for yet. */
  readonly beginComposing = (): void => {
    clearTimeout(this.#timer);
    this.#isComposing = true;
  };

  readonly endComposing = (text: string): void => {
    this.#isComposing = false;
    this.type(text);
  };

  readonly apply = (): void => {
    clearTimeout(this.#timer);
    this.#search(this.text.getSnapshot());
  };

  /** Changes the text without searching. */
  readonly reset = (text = ''): void => {
    clearTimeout(this.#timer);
    this.text.set(text);
  };
}
