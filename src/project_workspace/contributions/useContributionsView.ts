import { useCallback, useMemo, useState } from 'react';
import type { Contribution } from '../../foundation/records/contribution';
import { pageOf } from '../../foundation/widgets/lists/pageOf';
import { type ContributionFilters, tabsByStatus, visibleContributions } from './contributionRules';
import { firstView, followSelection, turnToPage } from './contributionsView';

export type ShownContributions = ReturnType<typeof useContributionsView>;

type ViewOptions = {
  pageSize: number;
  /** Whether the user is writing a comment on it. */
  isWrittenOn: (contributionId: string) => boolean;
};

/** What the user looks at, kept right while the list changes under it. */
export function useContributionsView(
  contributions: readonly Contribution[],
  { pageSize, isWrittenOn }: ViewOptions,
) {
  const [view, setView] = useState(firstView);
  const { statusTab, search, creatorFilter, sort, selectedId } = view;
  const visible = useMemo(
    () => visibleContributions(contributions, { statusTab, search, creatorFilter, sort }),
    [contributions, statusTab, search, creatorFilter, sort],
  );
  const { status = '' } = contributions.find(({ id }) => id === selectedId) ?? {};
  const newTab = isWrittenOn(selectedId) && tabsByStatus[status];
  const settled =
    // Others have handled it while the user writes on it: both go to its new tab.
    newTab && newTab !== statusTab
      ? { ...view, statusTab: newTab }
      : followSelection(view, { visible, pageSize });
  if (settled !== view) setView(settled);

  const select = useCallback((id: string) => setView((now) => ({ ...now, selectedId: id })), []);

  return {
    filters: view,
    visibleCount: visible.length,
    shown: pageOf(visible, view.page, pageSize),
    selected: visible.find(({ id }) => id === selectedId),
    /** Another choice begins on its first page. */
    filter: (change: Partial<ContributionFilters>) =>
      setView((now) => {
        const next = { ...now, ...change };
        return turnToPage(next, 1, {
          visible: visibleContributions(contributions, next),
          pageSize,
        });
      }),
    turnTo: (page: number) => setView(turnToPage(view, page, { visible, pageSize })),
    select,
    /**
     * Goes where a contribution went with its new status, unless the user has left it by now. Call it
     * as soon as the change is known: once the list is drawn without it, another one is selected.
     */
    followStatus: (id: string, tab: ContributionFilters['statusTab']) =>
      setView((now) => (now.selectedId === id ? { ...now, statusTab: tab } : now)),
  };
}
