import type { ScheduleTask } from '../../../foundation/records/plan';
import { taskAssignees } from '../../rules/taskRules';
import { usePlan } from '../../state/PlanContext';
import { taskPlanText } from '../../texts/taskPlan.texts';
import { useMemberNames } from './useMemberNames';

export function TaskPeople({ task }: { task: ScheduleTask }) {
  const t = taskPlanText(usePlan().language);
  const nameOf = useMemberNames();
  const people = [
    [t.owners, taskAssignees(task)],
    [t.managers, task.manager_user_ids ?? []],
    [t.supporters, task.supporter_user_ids ?? []],
  ] as const;
  return (
    <dl className="TaskPeople">
      {people.map(([label, ids]) => (
        <div key={label}>
          <dt>{label}:</dt>
          <dd>{ids.map(nameOf).join(', ') || '—'}</dd>
        </div>
      ))}
    </dl>
  );
}
