import { memo } from 'react';
import type { Schedule, ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { Pencil, Trash2 } from '../../foundation/widgets/icons';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Pill } from '../../foundation/widgets/Pill';
import { ProgressBar } from '../../foundation/widgets/ProgressBar';
import { Select } from '../../foundation/widgets/fields/Select';
import { isIssueOnlyTransition } from '../rules/columnRules';
import { taskPermissions, taskProgress } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { TaskWarnings } from '../tab/TaskWarnings';
import { ColumnOptions } from '../widgets/ColumnOptions';
import { scheduleCopy } from '../texts/planCopy.texts';
import { AssigneePicker } from './AssigneePicker';
import { DetailsLink } from './DetailsLink';
import { isDrawnAlike } from './isDrawnAlike';
import { isOnControl } from './isOnControl';
import { taskPeople } from './taskPeople';
import { useIsBusy } from './useIsBusy';
import { WbsCode } from './WbsCode';
import { workflowColumnTone } from './workflowColumnTone';

type WbsTaskRowProps = { task: ScheduleTask; schedule: Schedule };

export const WbsTaskRow = memo(function WbsTaskRow({ task, schedule }: WbsTaskRowProps) {
  const { editor, userId, admin, language, memberName } = usePlan();
  const { workflow_columns: columns } = schedule;
  const rights = taskPermissions(task, userId, admin);
  const skills = task.required_skill_tags ?? [];

  return (
    <tr
      className="WbsTaskRow"
      onDoubleClick={(event) => {
        if (rights.edit && !isOnControl(event)) editor.open(task);
      }}
    >
      <td>
        <WbsCode task={task} columns={columns} />
      </td>
      <td>
        <p className="WbsTaskRow-title">{task.title}</p>
        <DetailsLink task={task} />
        <TaskWarnings task={task} schedule={schedule} />
        {task.description && <p className="WbsTaskRow-about">{task.description}</p>}
        {skills.length > 0 && (
          <p className="WbsTaskRow-skills">
            {skills.map((skill) => (
              <Pill key={skill}>{skill}</Pill>
            ))}
          </p>
        )}
      </td>
      <td>
        {rights.edit ? <AssigneePicker task={task} /> : taskPeople(task, memberName, language)}
      </td>
      <td>{Number(task.estimated_hours) || 0}h</td>
      <td>{task.dependency_task_ids?.length || '--'}</td>
      <td>
        <StatusSelect
          task={task}
          columns={columns}
          canMove={rights.transition && !isIssueOnlyTransition(task, columns)}
        />
        <ProgressBar
          percent={taskProgress(task, columns)}
          hue={workflowColumnTone(task.status_id, columns)}
        />
      </td>
      {admin && (
        <td data-end>
          <RowActions task={task} />
        </td>
      )}
    </tr>
  );
}, isDrawnAlike);

type StatusSelectProps = {
  task: ScheduleTask;
  columns: readonly WorkflowColumn[];
  canMove: boolean;
};

/** Keeps showing where the task is: choosing a column only begins the move. */
function StatusSelect({ task, columns, canMove }: StatusSelectProps) {
  const { plan, language } = usePlan();
  const isBusy = useIsBusy();
  return (
    <Select
      aria-label={`${scheduleCopy(language).status}: ${task.title}`}
      value={task.status_id}
      disabled={!canMove || isBusy}
      onChange={(event) => void plan.updateScheduleTask(task.id, { status_id: event.target.value })}
    >
      <ColumnOptions columns={columns} />
    </Select>
  );
}

function RowActions({ task }: { task: ScheduleTask }) {
  const { plan, editor, language } = usePlan();
  const isBusy = useIsBusy();
  const { editTask, deleteTask } = scheduleCopy(language);
  return (
    <>
      <IconButton
        icon={Pencil}
        label={`${editTask}: ${task.title}`}
        title={editTask}
        onClick={() => editor.open(task)}
      />
      <IconButton
        icon={Trash2}
        label={`${deleteTask}: ${task.title}`}
        title={deleteTask}
        disabled={isBusy}
        onClick={() => plan.deleteScheduleTask(task.id)}
      />
    </>
  );
}
