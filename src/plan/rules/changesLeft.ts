import { isRecord } from '../../foundation/isRecord';
import type { ScheduleTask } from '../../foundation/records/plan';
import { isSameData } from '../../foundation/stores/isSameData';
import { dateOnly } from '../dates/planDates';

const byName = ([one]: [string, unknown], [other]: [string, unknown]) => (one < other ? -1 : 1);

/** What a form shows, and sends, of a task that doesn't say. */
const defaults: Record<string, unknown> = { priority: 'normal', estimated_hours: 8 };

/** The value in a form in which equal ones are the same data, whoever wrote them. */
function plainValue(fields: object, field: string): unknown {
  const value = (fields as Record<string, unknown>)[field] ?? defaults[field] ?? '';
  const isPlannedDay = field === 'start_at' || field === 'end_at';
  if (typeof value === 'string') return isPlannedDay ? dateOnly(value) : value.trim();
  if (!Array.isArray(value)) return value;
  const items = value.map((item) =>
    isRecord(item) ? Object.entries(item).toSorted(byName) : item,
  );
  return items.length > 0 ? items : '';
}

/**
 * What of a change is still to be done, now that others may have changed the task as well: only what
 * differs from `before` was meant. Null when they have changed the same fields to something else.
 */
export function changesLeft<Changes extends object>(
  before: ScheduleTask,
  changes: Changes,
  now: ScheduleTask,
): Partial<Changes> | null {
  const differs = (field: string, one: object, other: object) =>
    !isSameData(plainValue(one, field), plainValue(other, field));
  // The issue of a move belongs to that move alone.
  if ('issue' in changes && differs('status_id', before, now)) return null;
  const left = Object.entries(changes).filter(
    ([field]) => differs(field, changes, before) && differs(field, changes, now),
  );
  if (left.some(([field]) => differs(field, before, now))) return null;
  return Object.fromEntries(left) as Partial<Changes>; // They are some of its own
}
