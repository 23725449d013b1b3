import { Store } from '../../foundation/stores/Store';

/** What is on its way to the server, for its row to show so. */
export class PendingIds<Id> extends Store<ReadonlySet<Id>> {
  constructor() {
    super(new Set());
  }

  readonly has = (id: Id): boolean => this.getSnapshot().has(id);

  readonly during = async (id: Id, work: () => Promise<unknown>): Promise<void> => {
    this.set(new Set(this.getSnapshot()).add(id));
    try {
      await work();
    } finally {
      const others = new Set(this.getSnapshot());
      others.delete(id);
      this.set(others);
    }
  };
}
