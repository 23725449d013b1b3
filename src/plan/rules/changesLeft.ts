import { isAlike, mergeUnlessClash } from '../../foundation/stores/mergeChanges';
import { dateOnly } from '../dates/planDates';

/** A planned date is a calendar day, whatever time it was written with. */
function valueOf(fields: object, field: string): unknown {
  const value = (fields as Record<string, unknown>)[field];
  const isPlannedDay = field === 'start_at' || field === 'end_at';
  return isPlannedDay && typeof value === 'string' ? dateOnly(value) : value;
}

/**
 * What of a change is still to be done, now that others may have changed the task or issue as well. Null
 * when both have changed the same to something else.
 */
export function changesLeft<Stored extends object, Changes extends object>(
  before: Stored,
  changes: Changes,
  now: Stored,
): Partial<Changes> | null {
  const columnOf = (fields: object) => valueOf(fields, 'status_id');
  // The issue of a move belongs to that move alone.
  if ('issue' in changes && columnOf(before) !== columnOf(now)) return null;
  const target = columnOf({ ...before, ...changes });
  const isMoving = target !== columnOf(before) && target !== columnOf(now);
  const read = (fields: object) =>
    Object.fromEntries(Object.keys(changes).map((field) => [field, valueOf(fields, field)]));
  // A move says where a finished task goes on, even if it has stood there before.
  const readStored = (stored: Stored) =>
    read(isMoving ? { ...stored, progress: undefined } : stored);
  const [mine, theirs] = [read(changes), readStored(now)];
  const merged = mergeUnlessClash({ bases: [readStored(before)], mine, theirs });
  if (!merged) return null;
  const left = Object.entries(changes)
    .filter(([field]) => !isAlike(merged[field], theirs[field]))
    .map(([field, value]) => [field, merged[field] === mine[field] ? value : merged[field]]);
  return Object.fromEntries(left) as Partial<Changes>; // They are some of its own
}
