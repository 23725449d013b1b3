import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';

type TaskWarningsProps = { task: ScheduleTask; schedule: Schedule };

/** What to know before working on a task. */
export function TaskWarnings({ task, schedule }: TaskWarningsProps) {
  const { language } = usePlan();
  const texts = taskPlanText(language);
  const needed = task.dependency_task_ids ?? [];
  const dependencies =
    needed.length > 0 ? schedule.tasks.filter(({ id }) => needed.includes(id)) : [];
  const lacksEstimate = !(Number(task.estimated_hours) > 0);
  const hasNone =
    !task.blocked_reason &&
    dependencies.length === 0 &&
    !lacksEstimate &&
    !task.added_after_baseline;
  if (hasNone) return null;
  return (
    <div className="TaskWarnings">
      {task.blocked_reason && <p data-blocked>{`${texts.blocked}: ${task.blocked_reason}`}</p>}
      {dependencies.length > 0 && (
        <p>
          {texts.dependencies}:{' '}
          {dependencies.map((other) => `${other.wbs_code ?? ''} ${other.title}`).join(', ')}
        </p>
      )}
      {lacksEstimate && <p>{texts.missingEstimate}</p>}
      {task.added_after_baseline && <p>{texts.added}</p>}
    </div>
  );
}
