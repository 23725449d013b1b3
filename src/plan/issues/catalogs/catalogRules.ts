import type { IssueCatalogItem, IssueMilestone } from '../../../foundation/records/issue';

export type CatalogKind = 'milestone' | 'label';

export const maxNameLength = 120;

/** How much of a milestone is done, in percent. */
export const milestoneProgress = ({
  total_count: total,
  resolved_count: resolved,
}: Pick<IssueMilestone, 'total_count' | 'resolved_count'>): number =>
  total > 0 ? Math.round((resolved * 100) / total) : 0;

/** What is chosen after a press on `item`: one milestone at most, any number of labels. */
export function toggleCatalogSelection(
  kind: CatalogKind,
  selectedIds: readonly string[],
  { id, archived }: Pick<IssueCatalogItem, 'id' | 'archived'>,
): string[] {
  if (selectedIds.includes(id)) return selectedIds.filter((other) => other !== id);
  if (archived) return [...selectedIds];
  return kind === 'milestone' ? [id] : [...selectedIds, id];
}

/** Both lists in one, each entry once: at its first place, with its last data. */
export const mergeEntries = (
  ...lists: readonly (readonly IssueCatalogItem[])[]
): IssueCatalogItem[] => [...new Map(lists.flat().map((entry) => [entry.id, entry])).values()];
