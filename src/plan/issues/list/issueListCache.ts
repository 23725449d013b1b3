import type { Issue, IssueListPage } from '../../../foundation/records/issue';
import { isSameData } from '../../../foundation/stores/isSameData';
import { type IssueFilters, type IssueSort, issuesPerPage } from './issueFilters';
import { issueMatchesFilters } from './issueMatchesFilters';

/** What is held of one list: its beginning, in the server's order, and the server's counts. */
export type IssueListCacheEntry = { filters: IssueFilters; page: IssueListPage };

/** The server writes its times alike, so they compare as text. */
export const isNewerIssue = (one: Issue, other: Issue): boolean =>
  one.revision > other.revision || one.updated_at > other.updated_at;

/** What lists and milestones count an issue by. */
const countedBy = (issue: Issue) => [
  issue.state,
  issue.issue_type,
  issue.milestone_id,
  issue.label_ids,
  issue.assignee_user_ids,
  issue.task_id,
];

export const isListedAlike = (one: Issue, other: Issue): boolean =>
  isSameData(countedBy(one), countedBy(other));

/** Latest first, and of the same moment the higher number. */
const inOrder = (sort: IssueSort) => (one: Issue, other: Issue) => {
  const field = sort === 'activity' ? 'updated_at' : 'created_at';
  if (one[field] !== other[field]) return one[field] > other[field] ? -1 : 1;
  return other.number - one.number;
};

/** Where the next request for the page at `offset` must begin; null when all of it is held. */
export function nextIssuePageOffset(
  entry: IssueListCacheEntry | undefined,
  offset: number,
): number | null {
  if (!entry) return 0;
  const held = entry.page.items.length;
  return held < Math.min(offset + issuesPerPage, entry.page.total) ? held : null;
}

/** The list with the server's next issues. One that moved while the list was read stands in it once. */
export function extendIssueList(
  entry: IssueListCacheEntry | undefined,
  filters: IssueFilters,
  answer: IssueListPage,
): IssueListCacheEntry {
  const issues = [...(entry?.page.items ?? []), ...answer.items];
  const items = [...new Map(issues.map((issue) => [issue.id, issue])).values()];
  return { filters, page: { ...answer, items } };
}

type IssueChange = {
  changed: Issue;
  /** The issue as it was; null when it is new. */
  before: Issue | null;
  userId: string;
};

/** The list as the server would give it after the change, as far as it is held. */
export function mergeIssue(
  entry: IssueListCacheEntry,
  { changed, before, userId }: IssueChange,
): IssueListCacheEntry {
  const { filters, page } = entry;
  const old = page.items.find(({ id }) => id === changed.id) ?? before;
  if (old && isNewerIssue(old, changed)) return entry;

  const matches = (issue: Issue | null, checkState?: boolean) =>
    issueMatchesFilters(issue, filters, userId, checkState);
  const counted = (count: number, is: (issue: Issue | null) => boolean) =>
    Math.max(0, count + Number(is(changed)) - Number(is(old)));

  const order = inOrder(filters.sort);
  const last = page.items.at(-1);
  const isWhole = page.items.length >= page.total;
  const liesWithin = isWhole || (last !== undefined && order(changed, last) <= 0);
  const others = page.items.filter(({ id }) => id !== changed.id);
  return {
    filters,
    page: {
      items: matches(changed) && liesWithin ? [...others, changed].toSorted(order) : others,
      total: counted(page.total, matches),
      open_count: counted(
        page.open_count,
        (issue) => issue?.state === 'open' && matches(issue, false),
      ),
      resolved_count: counted(
        page.resolved_count,
        (issue) => issue?.state === 'resolved' && matches(issue, false),
      ),
    },
  };
}
