import type { Schedule, ScheduleTask } from '../../foundation/records/plan';

type TaskProps = { task: ScheduleTask; schedule: Schedule };

/** Of the plan around it, a task shows columns and days, and the names of those it depends on. */
function showsSamePlan({ task, schedule }: TaskProps, next: Schedule): boolean {
  if (schedule === next) return true;
  return (
    !task.dependency_task_ids?.length &&
    schedule.workflow_columns === next.workflow_columns &&
    schedule.start_at === next.start_at &&
    schedule.end_at === next.end_at
  );
}

/** For `memo`: tells whether a task needs to be drawn again after something in the plan changed. */
export function isDrawnAlike<Props extends TaskProps>(one: Props, next: Props): boolean {
  const names = Object.keys(next) as (keyof Props)[]; // they are the component's own
  return names.every((name) =>
    name === 'schedule' ? showsSamePlan(one, next.schedule) : Object.is(one[name], next[name]),
  );
}
