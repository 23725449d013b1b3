import type { IssueCatalogItem, IssueMilestone } from '../../../foundation/records/issue';

export type CatalogKind = 'milestone' | 'label';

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
