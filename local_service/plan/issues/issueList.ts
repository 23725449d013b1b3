/*
 * Describes the query of the issue list and answers it from records already made for one reader.
 * issuePage filters, counts, sorts and cuts out a page without changing the array it gets.
 */
import { z } from 'zod';
import type { Issue, IssueListPage } from '../../../src/foundation/records/issue.ts';

/**
 * An empty parameter is refused rather than read as "no filter".
 */
const wantedId = z.string().min(1).optional();

export const issueQuery = z.strictObject({
  state: z.enum(['open', 'resolved', 'all']),
  sort: z.enum(['newest', 'activity']).default('newest'),
  offset: z.coerce.number().int().min(0),
  limit: z.coerce.number().int().min(1).max(25),
  scope: z.enum(['all', 'assigned', 'created', 'mentioned']).default('all'),
  q: wantedId,
  assignee_user_id: wantedId,
  milestone_id: wantedId,
  label_id: wantedId,
  issue_type: z.enum(['bug', 'testing', 'question', 'support']).optional(),
  created_by: wantedId,
  task_id: wantedId,
  schedule_id: wantedId,
});

type IssueQuery = z.infer<typeof issueQuery>;

export function issuePage(issues: Issue[], wanted: IssueQuery, readerId: string): IssueListPage {
  // The state is left out of this first filter so that both counts cover the same search. With 5
  // found, 3 of them open, state=open gives total 3, open_count 3 and resolved_count 2.
  const found = issues.filter((issue) => isWanted(issue, wanted, readerId));
  const inState = found.filter(({ state }) => wanted.state === 'all' || state === wanted.state);
  const timeOf = (issue: Issue) =>
    wanted.sort === 'activity' ? issue.updated_at : issue.created_at;
  // Latest first; at equal times the higher number leads, which keeps pages steady.
  const sorted = inState.toSorted((one, other) =>
    timeOf(one) === timeOf(other)
      ? other.number - one.number
      : timeOf(one) < timeOf(other)
        ? 1
        : -1,
  );
  const openCount = found.filter(({ state }) => state === 'open').length;
  return {
    items: sorted.slice(wanted.offset, wanted.offset + wanted.limit),
    total: inState.length,
    open_count: openCount,
    resolved_count: found.length - openCount,
  };
}

const sameFields = ['milestone_id', 'issue_type', 'created_by', 'task_id', 'schedule_id'] as const;

function isWanted(issue: Issue, wanted: IssueQuery, readerId: string) {
  const { assignee_user_id: assignee, label_id: label, scope, q = '' } = wanted;
  // All four answers are worked out and the scope picks one.
  const isInScope = {
    all: true,
    assigned: issue.assignee_user_ids?.includes(readerId),
    created: issue.created_by === readerId,
    mentioned: issue.mentioned_by_me,
  }[scope];
  // Boolean turns the undefined of a missing list into false. Without `q` the search is for an
  // empty string, which each title includes, so all pass. "#12" finds issue 12, and "12" finds it
  // too, along with texts that contain 12.
  return Boolean(
    isInScope &&
    sameFields.every((field) => !wanted[field] || issue[field] === wanted[field]) &&
    (!assignee || issue.assignee_user_ids?.includes(assignee)) &&
    (!label || issue.label_ids?.includes(label)) &&
    isFound(issue, q.trim().toLowerCase()),
  );
}

/** By a part of its title or text, or by its number. */
const isFound = ({ title, body, number }: Issue, words: string) =>
  title.toLowerCase().includes(words) ||
  (body ?? '').toLowerCase().includes(words) ||
  (/^#*\d+$/.test(words) && Number(words.replaceAll('#', '')) === number);
