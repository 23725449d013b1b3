import type { ScheduleTask } from '../../foundation/records/plan';
import { Ban, CircleCheck, Clock } from '../../foundation/widgets/icons';
import { parseLocalDate, toLocalDateKey } from '../dates/planDates';
import { isTaskBlocked } from '../rules/taskRules';

type TaskSignProps = {
  task: ScheduleTask;
  isDone: boolean;
  /** As "yyyy-mm-dd". */
  today: string;
};

/** Done, blocked or late at a glance. The words for it stand in the task's details. */
export function TaskSign({ task, isDone, today }: TaskSignProps) {
  const lastDay = parseLocalDate(task.end_at);
  const isLate = lastDay !== null && toLocalDateKey(lastDay) < today;
  if (isDone) return sign(CircleCheck, 'green');
  if (isTaskBlocked(task)) return sign(Ban, 'red');
  return isLate ? sign(Clock, 'orange') : null;
}

const sign = (Shape: typeof Clock, hue: string) => (
  <span className="TimelineBar-sign" data-hue={hue} aria-hidden>
    <Shape size={14} />
  </span>
);
