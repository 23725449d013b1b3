import type { ScheduleTask } from '../../foundation/records/plan';
import { isAlike, mergeUnlessClash } from '../../foundation/stores/mergeChanges';
import { dateOnly } from '../dates/planDates';

/** A planned date is a calendar day, whatever time it was written with. */
function valueOf(fields: object, field: string): unknown {
  const value = (fields as Record<string, unknown>)[field];
  const isPlannedDay = field === 'start_at' || field === 'end_at';
  return isPlannedDay && typeof value === 'string' ? dateOnly(value) : value;
}

/**
 * What of a change is still to be done, now that others may have changed the task as well. Null when both
 * have changed the same to something else.
 */
export function changesLeft<Changes extends object>(
  before: ScheduleTask,
  changes: Changes,
  now: ScheduleTask,
): Partial<Changes> | null {
  // The issue of a move belongs to that move alone.
  if ('issue' in changes && before.status_id !== now.status_id) return null;
  const { status_id: target } = { ...before, ...changes };
  const isMoving = target !== before.status_id && target !== now.status_id;
  const read = (fields: object) =>
    Object.fromEntries(Object.keys(changes).map((field) => [field, valueOf(fields, field)]));
  // A move says where a finished task goes on, even if it has stood there before.
  const readTask = (task: ScheduleTask) => read(isMoving ? { ...task, progress: undefined } : task);
  const [mine, theirs] = [read(changes), readTask(now)];
  const merged = mergeUnlessClash({ bases: [readTask(before)], mine, theirs });
  if (!merged) return null;
  const left = Object.entries(changes)
    .filter(([field]) => !isAlike(merged[field], theirs[field]))
    .map(([field, value]) => [field, merged[field] === mine[field] ? value : merged[field]]);
  return Object.fromEntries(left) as Partial<Changes>; // They are some of its own
}
