/*
 * Draws the strip that shows a task's baseline dates, placed by the same geometry and day width as
 * the timeline, so that the two can be compared by eye.
 */
import type { CSSProperties } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { ganttBarGeometry } from './ganttBarGeometry';
import { formatPlanDayLabel } from '../dates/planDates';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';
import { dayWidth } from './barDates';

/** Under a task's bar: when it was planned as the baseline was locked. */
export function PlannedBar({ task, schedule }: { task: ScheduleTask; schedule: Schedule }) {
  const { language, locale } = usePlan();
  // A task without a baseline yields two undefined dates here, and one missing date is enough to
  // draw nothing.
  const { start_at: start, end_at: end } = task.baseline ?? {};
  if (!start || !end) return null;
  const { left, width } = ganttBarGeometry({ start_at: start, end_at: end }, schedule, dayWidth);
  const days = [start, end].map((day) => formatPlanDayLabel(day, locale));
  return (
    <span
      className="TimelineBar-baseline"
      title={`${taskPlanText(language).planned}: ${days.join(' – ')}`}
      // React's type knows no variables.
      style={{ '--planned-left': `${left}px`, width } as CSSProperties}
    />
  );
}
