import type { Schedule } from '../../foundation/records/plan';
import { readRows } from '../../foundation/records/readRows';
import { isSameData } from '../../foundation/stores/isSameData';

/**
 * Every write answers the whole plan. What it left as it was stays the same object, so that only the
 * changed task is drawn anew, and not five hundred.
 */
export function keepUnchanged(held: Schedule | null, read: Schedule): Schedule {
  const answer = {
    ...read,
    workflow_columns: readRows(read.workflow_columns),
    tasks: readRows(read.tasks),
  };
  if (held?.id !== answer.id) return answer;
  const heldTasks = new Map(held.tasks.map((task) => [task.id, task]));
  const { workflow_columns: columns } = held;
  return {
    ...answer,
    workflow_columns: isSameData(columns, answer.workflow_columns)
      ? columns
      : answer.workflow_columns,
    tasks: answer.tasks.map((task) => {
      const known = heldTasks.get(task.id);
      return known && isSameData(known, task) ? known : task;
    }),
  };
}
