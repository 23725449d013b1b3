import type { ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { columnCreatesIssue, columnKind, isIssueOnlyTransition } from '../rules/columnRules';

const longestIssueTitle = 300;

/** Where a task is to go, with what has been filled in for it. */
export type TaskMove = {
  task: ScheduleTask;
  columns: readonly WorkflowColumn[];
  destinationId: string;
  issue: { title: string; assignee_user_ids: readonly string[] };
  /** As typed. */
  reopenProgress: string;
};

/** Why a move is refused: keys of the plan's texts. */
type MoveProblem =
  | 'workflow_reference'
  | 'issue_assignee_required'
  | 'issue_only_transition'
  | 'required_source'
  | 'issue_title_required'
  | 'invalidIssue'
  | 'reopen_progress';

/** Whether the move takes a finished task back to work. */
export function isReopening({
  task,
  columns,
  destinationId,
}: Pick<TaskMove, 'task' | 'columns' | 'destinationId'>): boolean {
  const kindOf = (id: string) => columnKind(columns.find((column) => column.id === id));
  return kindOf(task.status_id) === 'done' && kindOf(destinationId) !== 'done';
}

/** The first rule of the workflow that the move breaks, before anything is sent. */
export function findMoveProblem(move: TaskMove): MoveProblem | null {
  const { task, columns, destinationId, issue } = move;
  const destination = columns.find(({ id }) => id === destinationId);
  if (!destination) return 'workflow_reference';
  const createsIssue = columnCreatesIssue(destination);
  if (createsIssue && issue.assignee_user_ids.length === 0) return 'issue_assignee_required';
  if (destinationId === task.status_id) return null;
  if (isIssueOnlyTransition(task, columns)) return 'issue_only_transition';
  const requiredSteps = columns.filter(
    (column) => column.required && column.required_for_status_ids?.includes(destinationId),
  );
  if (requiredSteps.length > 0 && !requiredSteps.some(({ id }) => id === task.status_id)) {
    return 'required_source';
  }
  const title = issue.title.trim();
  if (createsIssue && !title) return 'issue_title_required';
  if (createsIssue && title.length > longestIssueTitle) return 'invalidIssue';
  const progress = Number(move.reopenProgress);
  if (isReopening(move) && !(Number.isInteger(progress) && progress >= 0 && progress <= 99)) {
    return 'reopen_progress';
  }
  return null;
}
