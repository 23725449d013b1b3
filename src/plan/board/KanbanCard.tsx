import { memo, type PointerEvent } from 'react';
import type { Schedule, ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { ArrowLeft, ArrowRight } from '../../foundation/widgets/icons';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ProgressBar } from '../../foundation/widgets/ProgressBar';
import { formatPlanDayLabel } from '../dates/planDates';
import { carry } from '../drag/carry';
import { isIssueOnlyTransition } from '../rules/columnRules';
import { taskPermissions, taskProgress } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { TaskWarnings } from '../tab/TaskWarnings';
import { DetailsLink } from './DetailsLink';
import { isDrawnAlike } from './isDrawnAlike';
import { isOnControl } from './isOnControl';
import { taskPeople } from './taskPeople';
import { useIsBusy } from './useIsBusy';
import { WbsCode } from './WbsCode';
import { workflowColumnTone } from './workflowColumnTone';

type KanbanCardProps = {
  task: ScheduleTask;
  schedule: Schedule;
};

export const KanbanCard = memo(function KanbanCard({ task, schedule }: KanbanCardProps) {
  const { plan, editor, userId, admin, language, locale, memberName } = usePlan();
  const { workflow_columns: columns } = schedule;
  const rights = taskPermissions(task, userId, admin);
  const canMove = rights.transition && !isIssueOnlyTransition(task, columns);
  const days = [task.start_at || schedule.start_at, task.end_at || schedule.end_at];

  function handlePress(event: PointerEvent<HTMLElement>) {
    if (!canMove || isOnControl(event)) return;
    carry(event.nativeEvent, event.currentTarget, {
      scroller: event.currentTarget.closest('.Kanban'),
      targets: '.KanbanColumn',
      onDrop: ({ dataset }) =>
        void plan.updateScheduleTask(task.id, { status_id: dataset.columnId ?? '' }),
    });
  }

  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- Short cuts: the buttons in it do the same.
    <li
      className="KanbanCard"
      data-task-id={task.id}
      data-movable={canMove || undefined}
      onPointerDown={handlePress}
      onDoubleClick={(event) => {
        if (rights.edit && !isOnControl(event)) editor.open(task);
      }}
    >
      <div className="KanbanCard-top">
        <h4 className="KanbanCard-title">{task.title}</h4>
        <WbsCode task={task} columns={columns} />
      </div>
      <div className="KanbanCard-facts">
        <p>{`${Number(task.estimated_hours) || 0}h · ${taskPeople(task, memberName, language)}`}</p>
        <p>{days.map((day) => formatPlanDayLabel(day, locale)).join(' - ')}</p>
      </div>
      <TaskWarnings task={task} schedule={schedule} />
      <div className="KanbanCard-foot">
        <DetailsLink task={task} />
        <MoveButtons task={task} columns={columns} canMove={canMove} />
      </div>
      <ProgressBar
        percent={taskProgress(task, columns)}
        hue={workflowColumnTone(task.status_id, columns)}
      />
    </li>
  );
}, isDrawnAlike);

type MoveButtonsProps = {
  task: ScheduleTask;
  columns: readonly WorkflowColumn[];
  canMove: boolean;
};

/** One step back and one on, in the saved order of the columns. */
function MoveButtons({ task, columns, canMove }: MoveButtonsProps) {
  const { plan } = usePlan();
  const isBusy = useIsBusy();
  const position = columns.findIndex(({ id }) => id === task.status_id);
  const steps = [
    { arrow: '←', icon: ArrowLeft, column: columns[position - 1] },
    { arrow: '→', icon: ArrowRight, column: position < 0 ? undefined : columns[position + 1] },
  ];
  return steps.map(({ arrow, icon, column }) => (
    <IconButton
      key={arrow}
      size="small"
      icon={icon}
      label={column ? `${arrow} ${column.title}` : arrow}
      aria-description={task.title}
      disabled={!column || !canMove || isBusy}
      onClick={() => column && void plan.updateScheduleTask(task.id, { status_id: column.id })}
    />
  ));
}
