import type { IssueState, IssueType } from '../../../foundation/records/issue';

export type IssueSort = 'newest' | 'activity';

/** Whose issues: of everybody, or what concerns the signed-in user. */
export type IssueScope = 'all' | 'assigned' | 'created' | 'mentioned';

/** Which issues a list shows, under the server's names. What is empty or missing filters nothing. */
export type IssueFilters = {
  state: IssueState | 'all';
  sort: IssueSort;
  scope: IssueScope;
  q?: string;
  assignee_user_id?: string;
  milestone_id?: string;
  label_id?: string;
  issue_type?: IssueType | '';
  created_by?: string;
  task_id?: string;
  schedule_id?: string;
};

export const defaultIssueFilters: IssueFilters = { state: 'open', sort: 'newest', scope: 'all' };

export const issuesPerPage = 25;

/** Those that choose one entry of a list. */
export const choiceFilters = [
  'assignee_user_id',
  'milestone_id',
  'label_id',
  'issue_type',
  'created_by',
  'task_id',
  'schedule_id',
] as const satisfies readonly (keyof IssueFilters)[];

export type ChoiceFilter = (typeof choiceFilters)[number];

const filterKeys = [
  'state',
  'q',
  ...choiceFilters,
  'scope',
  'sort',
] as const satisfies readonly (keyof IssueFilters)[];

/** The query of an issue list. Equal filters give the same text, whatever their order. */
export function buildIssueQuery(filters: Partial<IssueFilters>, offset = 0): string {
  const query = new URLSearchParams({
    state: defaultIssueFilters.state,
    sort: defaultIssueFilters.sort,
    offset: String(Math.max(0, offset)),
    limit: String(issuesPerPage),
  });
  for (const key of filterKeys) {
    const value = filters[key];
    if (value) query.set(key, value);
  }
  return query.toString();
}
