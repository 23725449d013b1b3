import { useState } from 'react';
import type { ScheduleTask } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { ConfirmDialog } from '../../foundation/widgets/dialogs/ConfirmDialog';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { WorkflowColumnDialog } from '../board/WorkflowColumnDialog';
import { ScheduleGenerateDialog } from '../generate/ScheduleGenerateDialog';
import { ScheduleProposalsDialog } from '../proposals/ScheduleProposalsDialog';
import { usePlan } from '../state/PlanContext';
import { TaskDetailDialog } from '../task/TaskDetailDialog';
import { TaskEditorDialog } from '../task/TaskEditorDialog';
import { TaskTransitionDialog } from '../task/TaskTransitionDialog';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import { WorkspaceModal } from '../widgets/WorkspaceModal';

/** Every dialog of the plan, each while there is something for it to show. */
export function PlanOverlays() {
  const { plan, editor, generation, language } = usePlan();
  const { schedule } = useStore(plan.versions);
  const column = useStore(plan.columns.editingColumn);
  const { draft: columns } = useStore(plan.columns);
  const openTaskId = useStore(plan.openTaskId);
  const awaitedTaskId = useStore(plan.awaitedTaskId);
  const intent = useStore(plan.transitionIntent);
  const draft = useStore(editor.draft);
  // A form that was left open may belong to another version.
  const isEditing = draft !== null && (!draft.record || draft.record.schedule_id === schedule?.id);
  const isGenerating = useStore(generation.draft) !== null;
  const areProposalsOpen = useStore(plan.proposalsOpen);
  const foundTask = schedule?.tasks.find(({ id }) => id === openTaskId);
  const [seenTask, setSeenTask] = useState<ScheduleTask>();
  if (foundTask && foundTask !== seenTask) setSeenTask(foundTask);
  // A colleague may delete a task while somebody writes a comment on it.
  const isSeen = seenTask?.id === openTaskId && seenTask.schedule_id === schedule?.id;
  const openTask = foundTask ?? (isSeen ? seenTask : undefined);

  return (
    <>
      {isGenerating && <ScheduleGenerateDialog />}
      {column && <WorkflowColumnDialog key={column.id} column={column} columns={columns} />}
      {schedule && openTask && !isEditing && !intent && (
        <TaskDetailDialog key={openTask.id} task={openTask} schedule={schedule} />
      )}
      {/* At once: later it would open over what is being done by then. */}
      {openTaskId && openTaskId === awaitedTaskId && !openTask && (
        <WorkspaceModal
          title={taskPlanText(language).loading}
          onClose={() => plan.openTaskId.set('')}
        >
          <Skeleton rows={4} />
        </WorkspaceModal>
      )}
      {schedule && areProposalsOpen && (
        <ScheduleProposalsDialog key={schedule.id} schedule={schedule} />
      )}
      {schedule && intent && (
        <TaskTransitionDialog
          key={intent.requestId}
          intent={intent}
          columns={schedule.workflow_columns}
        />
      )}
      {schedule && isEditing && !intent && <TaskEditorDialog />}
      <PlanQuestionDialog />
    </>
  );
}

function PlanQuestionDialog() {
  const { plan, language } = usePlan();
  const question = useStore(plan.question);
  const isBusy = useStore(plan.isAnswering);
  if (!question) return null;
  const copy = scheduleCopy(language);
  const texts = taskPlanText(language);
  const [title, text, action] =
    question.about === 'deletion'
      ? [question.task.title, copy.confirmDeleteTask, copy.deleteTask]
      : [`${texts.baseline} · v${question.schedule.version}`, texts.baselineConfirm, texts.confirm];
  return (
    <ConfirmDialog
      title={title}
      action={action}
      busy={isBusy}
      onCancel={() => plan.question.set(null)}
      onConfirm={() => void plan.confirmQuestion()}
    >
      {text}
    </ConfirmDialog>
  );
}
