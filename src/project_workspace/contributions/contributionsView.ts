import type { Contribution } from '../../foundation/records/contribution';
import { pageOf } from '../../foundation/widgets/lists/pageOf';
import type { ContributionFilters } from './contributionRules';

/** What the user looks at: the filters, a page of what they leave, and one contribution on it. */
type ContributionsView = ContributionFilters & { page: number; selectedId: string };

export const firstView: ContributionsView = {
  statusTab: 'open',
  search: '',
  creatorFilter: 'all',
  sort: 'updated_desc',
  page: 1,
  selectedId: '',
};

type Listed = { visible: readonly Contribution[]; pageSize: number };

const indexOf = (id: string, contributions: readonly Contribution[]) =>
  contributions.findIndex((contribution) => contribution.id === id);

/** The user turns the page: what was selected stays so if it is there, else the page's first is. */
export function turnToPage(
  view: ContributionsView,
  page: number,
  { visible, pageSize }: Listed,
): ContributionsView {
  const shown = pageOf(visible, page, pageSize);
  const isShown = indexOf(view.selectedId, shown.items) >= 0;
  const selectedId = isShown ? view.selectedId : (shown.items[0]?.id ?? '');
  return shown.page === view.page && selectedId === view.selectedId
    ? view
    : { ...view, page: shown.page, selectedId };
}

/**
 * The list has changed by itself, say because a comment moved a contribution to its top: the page
 * follows what is selected, so that nobody loses what they are reading.
 */
export function followSelection(view: ContributionsView, listed: Listed): ContributionsView {
  const index = indexOf(view.selectedId, listed.visible);
  const page = index < 0 ? view.page : Math.floor(index / listed.pageSize) + 1;
  return turnToPage(view, page, listed);
}
