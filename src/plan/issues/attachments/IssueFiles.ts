import { apiClient } from '../../../foundation/api/apiClient';
import type { IssueAttachment } from '../../../foundation/records/issue';
import { Store } from '../../../foundation/stores/Store';
import { NewestOnly } from '../../rules/NewestOnly';

const pageLength = 100;

type FilesState = { items: readonly IssueAttachment[]; total: number };

/** The files of an issue and of its comments, as far as they were read. */
export class IssueFiles extends Store<FilesState> {
  /** Where files are read, sent and deleted. */
  readonly path: string;
  readonly #reads = new NewestOnly();

  constructor(issuePath: string) {
    super({ items: [], total: 0 });
    this.path = `${issuePath}/attachments`;
  }

  readonly load = (): Promise<void> => this.#read(0);

  readonly loadMore = (): Promise<void> => this.#read(this.getSnapshot().items.length);

  /** Takes over files that a comment has brought; an answer on its way may not know them. */
  readonly add = (files: readonly IssueAttachment[]): void => {
    this.drop();
    const { items, total } = this.getSnapshot();
    const ids = new Set(items.map(({ id }) => id));
    const added = files.filter(({ id }) => !ids.has(id));
    this.set({ items: [...items, ...added], total: total + added.length });
  };

  readonly drop = (): void => void this.#reads.begin();

  async #read(offset: number) {
    const isNewest = this.#reads.begin();
    try {
      const params = { offset, limit: pageLength };
      const { data } = await apiClient.get<FilesState>(this.path, { params });
      if (!isNewest()) return;
      const held = offset > 0 ? this.getSnapshot().items : [];
      const files = new Map([...held, ...data.items].map((file) => [file.id, file]));
      this.set({ items: [...files.values()], total: data.total });
    } catch (failure) {
      if (isNewest()) throw failure;
    }
  }
}
