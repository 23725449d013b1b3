import type { ScheduleTask } from '../../foundation/records/plan';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';

export function DetailsLink({ task }: { task: ScheduleTask }) {
  const { plan, language } = usePlan();
  const { details } = taskPlanText(language);
  return (
    <button
      type="button"
      className="PlanLink"
      aria-label={`${details} ${task.title}`}
      onClick={() => void plan.openTask(task.id)}
    >
      {details}
    </button>
  );
}
