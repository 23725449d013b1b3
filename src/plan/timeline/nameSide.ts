import type { PlanSpan } from '../dates/planDates';
import { dayWidth } from './barDates';
import { ganttBarGeometry } from './ganttBarGeometry';

/** Where a bar lies, seen from its name beside it. */
export type BarSide = 'before' | 'after';

/** As wide as a name beside a bar can be, in pixels. */
const nameWidth = 280;

/** For a bar of a day or two, which holds no name: it stands behind it, or before it at the plan's end. */
export function nameSide(dates: PlanSpan, schedule: PlanSpan): BarSide | null {
  const { left, width } = ganttBarGeometry(dates, schedule, dayWidth);
  if (width >= 2 * dayWidth) return null;
  const whole = ganttBarGeometry(schedule, schedule, dayWidth);
  return left + width + nameWidth < whole.width ? 'before' : 'after';
}
