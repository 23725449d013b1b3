import type { Issue } from '../../../foundation/records/issue';
import type { IssueFilters } from './issueFilters';

const sameFields = ['milestone_id', 'issue_type', 'created_by', 'task_id', 'schedule_id'] as const;

function isInScope(issue: Issue, scope: IssueFilters['scope'], userId: string): boolean {
  if (scope === 'assigned') return issue.assignee_user_ids?.includes(userId) ?? false;
  if (scope === 'created') return issue.created_by === userId;
  return scope !== 'mentioned' || issue.mentioned_by_me;
}

/** Title and description by their words, or the issue by its number: "12", "#12". */
function isFound({ title, body, number }: Issue, search = ''): boolean {
  const wanted = search.trim().toLowerCase();
  const [, digits] = /^#*(\d+)$/.exec(wanted) ?? [];
  return (
    title.toLowerCase().includes(wanted) ||
    (body ?? '').toLowerCase().includes(wanted) ||
    (digits !== undefined && Number(digits) === number)
  );
}

/** Whether the server would give the issue for these filters; without `checkState` in either state. */
export function issueMatchesFilters(
  issue: Issue | null | undefined,
  filters: IssueFilters,
  userId: string,
  checkState = true,
): boolean {
  if (!issue) return false;
  const { state, label_id: labelId, assignee_user_id: assigneeId } = filters;
  return (
    (!checkState || !state || state === 'all' || issue.state === state) &&
    sameFields.every((field) => !filters[field] || issue[field] === filters[field]) &&
    (!labelId || (issue.label_ids ?? []).includes(labelId)) &&
    (!assigneeId || (issue.assignee_user_ids ?? []).includes(assigneeId)) &&
    isInScope(issue, filters.scope, userId) &&
    isFound(issue, filters.q)
  );
}
