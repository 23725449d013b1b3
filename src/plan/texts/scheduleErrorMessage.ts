import { failureDetail, httpStatus } from '../../foundation/api/failures';
import { isRecord } from '../../foundation/isRecord';
import { issueText } from '../issues/texts/issueText';
import { type TaskPlanKey, taskPlanText } from './taskPlan.texts';

/** A colleague has deleted the task that was to be changed. */
export class TaskGone extends Error {
  override readonly name = 'TaskGone';

  constructor(options?: ErrorOptions) {
    super('The task is gone.', options);
  }
}

/** What the plan itself has against a change. */
export class PlanRefusal extends Error {
  override readonly name = 'PlanRefusal';
  readonly problem: TaskPlanKey;

  constructor(problem: TaskPlanKey) {
    super(problem);
    this.problem = problem;
  }
}

/** The server's codes and what we say to them. */
const keyByCode = new Map<unknown, TaskPlanKey>([
  ['schedule_busy', 'busy'],
  ['forbidden', 'forbidden'],
  ['initial_status_required', 'initialStatus'],
  ['invalid_task_field', 'invalidField'],
  ['invalid_field', 'invalidField'],
  ['invalid_priority', 'invalidField'],
  ['title_required', 'invalidField'],
  ['invalid_workflow', 'workflow_reference'],
  ['invalid_status', 'workflow_reference'],
  ['workflow_reference', 'workflow_reference'],
  ['invalid_member', 'invalidMember'],
  ['issue_title_required', 'invalidIssue'],
  ['invalid_issue_body', 'invalidIssue'],
  ['invalid_issue', 'invalidIssue'],
  ['issue_catalog_not_found', 'invalidIssue'],
  ['issue_catalog_archived', 'invalidIssue'],
  ['issue_assignee_required', 'issue_assignee_required'],
  ['transition_issue_disabled', 'issueDisabled'],
  ['issue_only_transition', 'issue_only_transition'],
  ['blocked_reason_required', 'blockedReason'],
  ['invalid_estimate', 'invalidEstimate'],
  ['invalid_dates', 'invalidDates'],
  ['invalid_checklist', 'invalidChecklist'],
  ['invalid_parent', 'invalidParent'],
  ['column_in_use', 'columnInUse'],
  ['column_kind_in_use', 'columnKindInUse'],
  ['task_referenced', 'taskReferenced'],
  ['baseline_exists', 'baselineExists'],
  ['comment_body_required', 'commentRequired'],
  ['proposal_sources_required', 'sourceRequired'],
  ['proposal_source_unavailable', 'proposalUnavailable'],
  ['proposal_conflict', 'proposalConflict'],
  ['transition_note_required', 'note_required'],
  ['note_required', 'note_required'],
  ['receiver_required', 'receiver_required'],
  ['required_predecessor', 'required_source'],
  ['required_source', 'required_source'],
  ['workflow_required_source', 'required_source'],
  ['reopen_progress_required', 'reopen_progress'],
  ['invalid_progress', 'reopen_progress'],
  ['workflow_cycle', 'workflow_cycle'],
]);

/** Why a change to the plan failed. The server's own sentence is in no language of the user's. */
export function scheduleErrorMessage(error: unknown, language: string): string {
  if (error instanceof TaskGone) return issueText(language).missing;
  if (error instanceof PlanRefusal) return taskPlanText(language)[error.problem];
  const detail = failureDetail(error);
  const key = isRecord(detail) ? keyByCode.get(detail.code) : undefined;
  return taskPlanText(language)[key ?? (httpStatus(error) === 409 ? 'conflict' : 'error')];
}
