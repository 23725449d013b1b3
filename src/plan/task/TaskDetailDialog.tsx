import './planTask.css';
import { useEffect, useState } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { useVisit } from '../../foundation/navigation/useVisit';
import { forgetDrafts } from '../../foundation/stores/DraftStore';
import { useStore } from '../../foundation/stores/Store';
import { Notice } from '../../foundation/widgets/Notice';
import { WorkspaceModal } from '../widgets/WorkspaceModal';
import { taskPermissions } from '../rules/taskRules';
import { useOneAction } from '../rules/useOneAction';
import { usePlan } from '../state/PlanContext';
import { PlanError } from '../tab/PlanError';
import { TaskBaselinePanel } from '../tab/TaskBaselinePanel';
import { TaskWarnings } from '../tab/TaskWarnings';
import { scheduleCopy } from '../texts/planCopy.texts';
import { scheduleErrorMessage, TaskGone } from '../texts/scheduleErrorMessage';
import { TaskChecklist } from './detail/TaskChecklist';
import { TaskComments } from './detail/TaskComments';
import { TaskDesk } from './detail/TaskDesk';
import { TaskHistory } from './detail/TaskHistory';
import { TaskPeople } from './detail/TaskPeople';
import { TaskProgressFields } from './detail/TaskProgressFields';
import { TaskRelatedIssues } from './detail/TaskRelatedIssues';
import { TaskStatus } from './detail/TaskStatus';

type TaskDetailDialogProps = {
  /** The plan's newest copy of it, or the last one if it is gone. */
  task: ScheduleTask;
  schedule: Schedule;
};

/** One task with all that is known of it, and what its people may do. Key it by the task. */
export function TaskDetailDialog({ task, schedule }: TaskDetailDialogProps) {
  const { plan, userId, admin, language } = usePlan();
  const rights = taskPermissions(task, userId, admin);
  const [desk] = useState(() => new TaskDesk(plan, task));
  const visit = useVisit();
  useEffect(() => desk.load({ keep: true }), [desk, visit]);
  const { busy, error, run } = useOneAction((failure) => scheduleErrorMessage(failure, language));
  const isIncomplete = [useStore(desk.comments), useStore(desk.activity)].some(
    ({ failure }) => failure !== null,
  );

  const isGone = !schedule.tasks.some(({ id }) => id === task.id);
  const reason = isGone ? scheduleErrorMessage(new TaskGone(), language) : error;

  function close() {
    plan.openTaskId.set('');
    if (isGone) forgetDrafts(`${plan.projectId}/${task.id}`);
  }

  const change = (updates: Partial<ScheduleTask>) => run(() => desk.change(task, updates));

  return (
    <WorkspaceModal
      title={[task.wbs_code, task.title].filter(Boolean).join(' · ')}
      busy={busy}
      onClose={close}
      top={
        <div className="TaskDetail-errors">
          {!isGone && <PlanError />}
          {(reason || isIncomplete) && (
            <Notice tone="error">{reason || scheduleCopy(language).unavailable}</Notice>
          )}
        </div>
      }
    >
      <TaskStatus task={task} schedule={schedule} rights={rights} busy={busy} />
      <div className="TaskDetail-columns">
        <div className="TaskDetail-part">
          {task.description && <p className="TaskDetail-text">{task.description}</p>}
          <TaskRelatedIssues taskId={task.id} />
        </div>
        <div className="TaskDetail-part">
          <TaskPeople task={task} />
          <TaskWarnings task={task} schedule={schedule} />
          <TaskBaselinePanel task={task} />
        </div>
      </div>
      {rights.transition && (
        <TaskProgressFields
          task={task}
          columns={schedule.workflow_columns}
          busy={busy}
          onChange={change}
        />
      )}
      <TaskChecklist task={task} mayChange={rights.transition} onSaved={() => desk.load()} />
      <TaskComments taskId={task.id} desk={desk} busy={busy} run={run} />
      <TaskHistory activity={desk.activity} schedule={schedule} busy={busy} />
    </WorkspaceModal>
  );
}
