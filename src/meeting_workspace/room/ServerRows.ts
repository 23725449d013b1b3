import { apiClient } from '../../foundation/api/apiClient';
import { offline } from '../../foundation/api/offlineGate';
import { readRows } from '../../foundation/records/readRows';
import { Store } from '../../foundation/stores/Store';

type ServerRowsOptions<Row> = {
  sort?: (rows: readonly Row[]) => readonly Row[];
  /** Compares two versions of a row: an answer without news then leaves the list as it is. */
  isSame?: (one: Row, other: Row) => boolean;
};

/** A short list from the server, whose rows this screen also changes. */
export class ServerRows<Row extends { id: string }> extends Store<readonly Row[]> {
  readonly path: string;
  readonly #options: ServerRowsOptions<Row>;
  #changes = 0;
  #latestLoad: Promise<void> | undefined;
  #isLoaded = false;

  constructor(path: string, options: ServerRowsOptions<Row> = {}) {
    super([]);
    this.path = path;
    this.#options = options;
  }

  /** Resolves when the latest rows are there, even if a later call has asked for them. */
  readonly load = (): Promise<void> => {
    const load: Promise<void> = this.#load(() => this.#latestLoad === load);
    return (this.#latestLoad = load);
  };

  async #load(isLatest: () => boolean): Promise<void> {
    const changes = this.#changes;
    const { data } = await apiClient.get<readonly Row[]>(this.path, {
      fresh: this.#isLoaded,
    });
    if (!isLatest()) return this.#latestLoad;
    this.#isLoaded = true;
    // The answer may be older than a row that was saved or deleted meanwhile.
    if (changes !== this.#changes) return this.load();
    this.#show(data);
  }

  /** Puts a row in the place of the one with its id, else at the end. */
  readonly put = (row: Row): void => {
    const rows = this.getSnapshot();
    const isHeld = rows.some(({ id }) => id === row.id);
    this.#change(isHeld ? rows.map((held) => (held.id === row.id ? row : held)) : [...rows, row]);
  };

  /** Replaces the whole list by one that the server has sent in another way. */
  readonly replace = (rows: readonly Row[]): void => this.#change(rows);

  readonly drop = (id: string): void =>
    this.#change(this.getSnapshot().filter((row) => row.id !== id));

  #change(rows: readonly Row[]) {
    this.#changes += 1;
    this.#show(rows);
    // Also changes the copy on the phone, which would otherwise show the old list when offline.
    if (this.#isLoaded) void offline.amend({ path: this.path }, () => rows);
  }

  #show(answer: readonly Row[]) {
    const rows = readRows(answer);
    const { sort, isSame } = this.#options;
    const held = this.getSnapshot();
    const hasNews =
      !isSame ||
      rows.length !== held.length ||
      rows.some((row, index) => !isSame(row, held[index]!));
    if (hasNews) this.set(sort ? sort(rows) : rows);
  }
}
