import { Store } from '../../foundation/stores/Store';

/** The ids of rows with a request on its way, so that each can show that it is busy. */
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
