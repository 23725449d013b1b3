import {
  columnCreatesIssue,
  columnKind,
  isIssueOnlyTransition,
} from '../../src/plan/rules/columnRules.ts';
import { columnOf } from './changeTask.ts';
import type { TaskPlace } from './planEnv.ts';

type Move = {
  columnId: string;
  progress?: number | undefined;
  hasIssue: boolean;
  /** By a comment on the task's issue, which lets it leave any column and needs no other issue. */
  byComment?: boolean;
};

/** The code of the rule that forbids a task this column, if one does. */
export function moveRefusal({ schedule, task }: TaskPlace, move: Move): string | undefined {
  const { workflow_columns: columns } = schedule;
  const target = columnOf(schedule, move.columnId);
  const requiredSteps = columns.filter(
    ({ required, required_for_status_ids: targets }) =>
      required && targets?.includes(move.columnId),
  );
  if (!target) return 'invalid_status';
  if (requiredSteps.length > 0 && !requiredSteps.some(({ id }) => id === task.status_id))
    return 'required_predecessor';
  if (move.byComment) return undefined;
  if (isIssueOnlyTransition(task, columns)) return 'issue_only_transition';
  if (move.hasIssue && !columnCreatesIssue(target)) return 'transition_issue_disabled';
  if (!move.hasIssue && columnCreatesIssue(target)) return 'issue_title_required';
  const isReopened =
    columnKind(columnOf(schedule, task.status_id)) === 'done' && columnKind(target) !== 'done';
  if (isReopened && move.progress === undefined) return 'reopen_progress_required';
  return undefined;
}
