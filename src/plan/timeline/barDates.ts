import type { ScheduleTask } from '../../foundation/records/plan';
import { parseLocalDate, toLocalDateKey } from '../dates/planDates';
import type { PlanSpan } from '../dates/planDates';
import { planDayEnd, planDayStart } from '../dates/planDay';

/** The width of a day's column, in pixels. */
export const dayWidth = 80;

/** From one task's bar to the next. */
export const rowHeight = 66;

export type BarEnd = 'start' | 'end';

/** What a bar covers: where the task has no dates, the plan's. */
export const barDates = (
  task: Pick<ScheduleTask, 'start_at' | 'end_at'>,
  schedule: PlanSpan,
): PlanSpan => ({
  start_at: task.start_at || schedule.start_at,
  end_at: task.end_at || task.start_at || schedule.end_at,
});

const later = (one: string, other: string) => (one > other ? one : other);
const earlier = (one: string, other: string) => (one < other ? one : other);

/** "yyyy-mm-dd", so many days later. */
function dayKey(value: PlanSpan['start_at'], shift = 0): string {
  const date = parseLocalDate(value);
  date?.setDate(date.getDate() + shift);
  return date ? toLocalDateKey(date) : '';
}

/**
 * The dates of a bar one of whose ends is moved by `shift` pixels: whole days, inside the plan, and
 * never past the other end. Null when that changes nothing.
 */
export function draggedDates(
  bar: PlanSpan,
  schedule: PlanSpan,
  { end, shift }: { end: BarEnd; shift: number },
) {
  const days = Math.round(shift / dayWidth);
  const [first, last] = [dayKey(bar.start_at), dayKey(bar.end_at)];
  const [planFirst, planLast] = [dayKey(schedule.start_at), dayKey(schedule.end_at)];
  if (days === 0 || !first || !last || !planFirst || !planLast) return null;

  const start =
    end === 'start' ? earlier(last, later(planFirst, dayKey(bar.start_at, days))) : first;
  const finish = end === 'end' ? later(first, earlier(planLast, dayKey(bar.end_at, days))) : last;
  if (start === first && finish === last) return null;
  return { start_at: planDayStart(start), end_at: planDayEnd(finish) };
}
