import type { ScheduleTask } from '../../foundation/records/plan';
import { isAlike, mergeChanges } from '../../foundation/stores/mergeChanges';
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
  const target = valueOf(changes, 'status_id') ?? before.status_id;
  const isMove = target !== before.status_id;
  let hasClash = false;
  const left = Object.entries(changes).flatMap(([field, value]) => {
    // So does the progress that a finished task goes on with.
    if (isMove && (field === 'progress' || field === 'issue'))
      return target === now.status_id ? [] : [[field, value]];
    const [base, mine, theirs] = [before, changes, now].map((fields) => valueOf(fields, field));
    const onClash = () => void (hasClash = true);
    const merged = mergeChanges({ bases: [base], mine, theirs, onClash });
    if (isAlike(merged, theirs)) return [];
    return [[field, merged === mine ? value : merged]];
  });
  return hasClash ? null : (Object.fromEntries(left) as Partial<Changes>); // They are some of its own
}
