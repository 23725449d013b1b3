/*
 * Turns a task's dates into the left edge and width of its bar, along with the day offsets behind
 * them. Dates are first held inside the plan, then counted in days from its start.
 */
import { clampDate, daysBetween, parseLocalDate } from '../dates/planDates';
import type { PlanSpan } from '../dates/planDates';

const barMargin = 16;
/** Still wide enough to take hold of. */
const narrowestBar = 52;

const limit = (value: number, least: number, most: number) =>
  Math.min(Math.max(value, least), most);

/** Where a task's bar lies on the plan's timeline, in the unit of `dayWidth`. */
export function ganttBarGeometry(task: PlanSpan, schedule: PlanSpan, dayWidth: number) {
  const planStart = parseLocalDate(schedule.start_at);
  const planEnd = parseLocalDate(schedule.end_at);
  if (!planStart || !planEnd) return { left: 0, width: dayWidth, startOffset: 0, endOffset: 0 };

  const lastDay = Math.max(daysBetween(planStart, planEnd), 0);
  const taskStart = parseLocalDate(task.start_at) ?? planStart;
  // A task without an end takes up its first day only.
  const taskEnd = parseLocalDate(task.end_at) ?? taskStart;
  const dayOf = (date: Date) => daysBetween(planStart, clampDate(date, planStart, planEnd));
  const startOffset = limit(dayOf(taskStart), 0, lastDay);
  // The start is the lower limit, so an end before it still gives one day.
  const endOffset = limit(dayOf(taskEnd), startOffset, lastDay);
  // Both ends count. At a width of 80, offsets 9 to 13 span 400, giving left 736 and width 368.
  const span = (endOffset - startOffset + 1) * dayWidth;
  return {
    left: startOffset * dayWidth + barMargin,
    width: Math.max(narrowestBar, span - 2 * barMargin),
    startOffset,
    endOffset,
  };
}
