import { apiClient } from '../../../foundation/api/apiClient';
import type { RequestOptions } from '../../../foundation/api/transport';
import { Store } from '../../../foundation/stores/Store';
import { NewestOnly } from '../../rules/NewestOnly';

export type Entries<Entry> = {
  /** Null until the first answer; they stay when a reload fails. */
  items: readonly Entry[] | null;
  /** How many there are on the server. */
  total: number;
  isLoading: boolean;
  hasFailed: boolean;
};

type Page<Entry> = { items: readonly Entry[]; total: number };

/** Entries that the server hands out from the first one on, as many at a time as somebody asks for. */
export class EntryPages<Entry extends { id: string }> extends Store<Entries<Entry>> {
  readonly #path: string;
  readonly #params: NonNullable<RequestOptions['params']>;
  readonly #reads = new NewestOnly();
  #offset = 0;

  constructor(path: string, params: NonNullable<RequestOptions['params']>) {
    super({ items: null, total: 0, isLoading: false, hasFailed: false });
    this.#path = path;
    this.#params = params;
  }

  /** Reads the first ones, which take the place of all that are held; tells whether they came. */
  readonly load = (): Promise<boolean> => this.#read(0);

  /** Reads the next ones, or once more what failed to come. */
  readonly loadMore = (): Promise<boolean> => {
    const { items, hasFailed } = this.getSnapshot();
    return this.#read(hasFailed ? this.#offset : (items?.length ?? 0));
  };

  async #read(offset: number): Promise<boolean> {
    const isNewest = this.#reads.begin();
    this.#offset = offset;
    this.patch({ isLoading: true, hasFailed: false });
    try {
      const params = { ...this.#params, offset };
      const { data } = await apiClient.get<Page<Entry>>(this.#path, { params });
      if (!isNewest()) return false;
      const held = offset === 0 ? [] : (this.getSnapshot().items ?? []);
      // Whatever was added meanwhile has pushed some of the held ones on to this page.
      const knownIds = new Set(held.map(({ id }) => id));
      const items = [...held, ...data.items.filter(({ id }) => !knownIds.has(id))];
      this.set({ items, total: data.total, isLoading: false, hasFailed: false });
      return true;
    } catch {
      if (isNewest()) this.patch({ isLoading: false, hasFailed: true });
      return false;
    }
  }
}
