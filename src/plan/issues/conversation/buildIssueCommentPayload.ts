import type { Issue } from '../../../foundation/records/issue';

/** What the composer of a comment holds. */
export type CommentComposerInput = {
  body: string;
  mentions: readonly string[];
  /** The step that the task shall go to. */
  statusId: string;
  /** Who shall take over; nobody keeps those who have it. */
  assignees: readonly string[];
  attachmentIds: readonly string[];
};

export type IssueCommentRequest = {
  body: string;
  mentioned_user_ids: readonly string[];
  expected_revision: number;
  attachment_ids: readonly string[];
  status_id?: string;
  expected_task_revision?: number | null;
  assignee_user_ids?: readonly string[];
  /** Added by whoever sends it. */
  request_id?: string;
};

/** The comment to post, and with it the hand-off of the task; null when there is nothing to post. */
export function buildIssueCommentPayload(
  issue: Issue,
  { body, mentions, statusId, assignees: picked, attachmentIds }: CommentComposerInput,
): IssueCommentRequest | null {
  const { can_handoff: canHandOff, task_status_id: currentStatusId } = issue;
  const movesTask =
    canHandOff && !!currentStatusId && statusId !== '' && statusId !== currentStatusId;
  const chosen = [...new Set(picked)];
  const assignees = issue.assignee_user_ids ?? [];
  const isSamePeople =
    chosen.length === assignees.length && chosen.every((id) => assignees.includes(id));
  const changesPeople = canHandOff && chosen.length > 0 && !isSamePeople;

  const saysSomething = body.trim() !== '' || attachmentIds.length > 0;
  if (!saysSomething && !movesTask && !changesPeople) return null;
  return {
    body,
    mentioned_user_ids: mentions,
    expected_revision: issue.revision,
    attachment_ids: attachmentIds,
    ...(movesTask && { status_id: statusId, expected_task_revision: issue.task_revision }),
    ...(changesPeople && { assignee_user_ids: chosen }),
  };
}
