import type { Schedule, WorkflowColumn } from '../../foundation/records/plan';
import { Store } from '../../foundation/stores/Store';
import { sameWorkflowColumns } from '../rules/columnRules';

/** The list with an edited column in its place, or a new one at the end. */
export const withColumn = (
  columns: readonly WorkflowColumn[],
  edited: WorkflowColumn,
): WorkflowColumn[] =>
  columns.some(({ id }) => id === edited.id)
    ? columns.map((column) => (column.id === edited.id ? edited : column))
    : [...columns, edited];

type WorkflowDraftState = {
  scheduleId: string;
  draft: WorkflowColumn[];
  /** The saved columns that the draft started from. */
  origin: WorkflowColumn[];
  /** The latest plan with those very columns. */
  revision: number;
};

const noColumns: WorkflowColumn[] = [];

const asSaved = (schedule: Schedule | null): WorkflowDraftState => {
  const columns = schedule?.workflow_columns ?? noColumns;
  return {
    scheduleId: schedule?.id ?? '',
    draft: columns,
    origin: columns,
    revision: schedule?.revision ?? 0,
  };
};

/**
 * The columns as they are being arranged. It remembers which ones it started from: when a colleague
 * has changed them since, saving is refused by the server and overwrites nobody's work.
 */
export class WorkflowDraft extends Store<WorkflowDraftState> {
  constructor() {
    super(asSaved(null));
  }

  readonly isDirty = (): boolean => {
    const { draft, origin } = this.getSnapshot();
    return !sameWorkflowColumns(draft, origin);
  };

  /** Keeps up with the shown plan. A draft with changes, or one being `held`, stays as it is. */
  readonly follow = (schedule: Schedule | null, isHeld: boolean): void => {
    const { scheduleId, draft, origin } = this.getSnapshot();
    const next = asSaved(schedule);
    const isUntouched = !this.isDirty() && !isHeld;
    if (scheduleId !== next.scheduleId || isUntouched || sameWorkflowColumns(draft, next.origin)) {
      this.set(next);
    } else if (sameWorkflowColumns(origin, next.origin)) {
      this.patch({ revision: next.revision });
    }
  };

  readonly reset = (schedule: Schedule | null): void => this.set(asSaved(schedule));
}
