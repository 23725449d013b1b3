import type { Schedule, ScheduleTask } from '../../../foundation/records/plan';
import { Button } from '../../../foundation/widgets/Button';
import { Pencil } from '../../../foundation/widgets/icons';
import { Pill } from '../../../foundation/widgets/Pill';
import { Select } from '../../../foundation/widgets/fields/Select';
import { workflowColumnTone } from '../../board/workflowColumnTone';
import { isIssueOnlyTransition } from '../../rules/columnRules';
import type { TaskRights } from '../../rules/taskRules';
import { usePlan } from '../../state/PlanContext';
import { ColumnOptions } from '../../widgets/ColumnOptions';
import { taskPlanText, taskPlanWord } from '../../texts/taskPlan.texts';

type TaskStatusProps = {
  task: ScheduleTask;
  schedule: Schedule;
  rights: TaskRights;
  busy: boolean;
};

/** Where the task stands, and the ways on from there. */
export function TaskStatus({ task, schedule, rights, busy }: TaskStatusProps) {
  const { plan, editor, language } = usePlan();
  const t = taskPlanText(language);
  const columns = schedule.workflow_columns;
  const column = columns.find(({ id }) => id === task.status_id);
  const leavesByIssue = isIssueOnlyTransition(task, columns);
  return (
    <div className="TaskStatus">
      <Pill hue={workflowColumnTone(task.status_id, columns)}>
        {column?.title ?? task.status_id}
      </Pill>
      <Pill>{taskPlanWord(task.priority ?? 'normal', language)}</Pill>
      {rights.edit && (
        <Button icon={Pencil} disabled={busy} onClick={() => editor.open(task)}>
          {t.edit}
        </Button>
      )}
      {rights.transition && (
        <Select
          aria-label={t.transition}
          value=""
          disabled={busy || leavesByIssue}
          title={leavesByIssue ? t.issue_only_transition : undefined}
          onChange={({ target }) =>
            void plan.updateScheduleTask(task.id, { status_id: target.value })
          }
        >
          <option value="">{t.transition}</option>
          <ColumnOptions columns={columns.filter(({ id }) => id !== task.status_id)} />
        </Select>
      )}
      {rights.transition && leavesByIssue && (
        <p className="TaskStatus-note">{t.issue_only_transition}</p>
      )}
    </div>
  );
}
