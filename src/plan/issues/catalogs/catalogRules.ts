import type { IssueCatalogItem, IssueMilestone } from '../../../foundation/records/issue';

export type CatalogKind = 'milestone' | 'label';

export const maxNameLength = 120;

/** In which a label is drawn: grey when the server's value is no colour. */
export const labelColor = (stored?: string | null): string =>
  stored && /^#[\da-f]{6}$/i.test(stored) ? stored : '#64748b';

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

/** A typed target day as the server keeps it: null for none, undefined for what is no day. */
export function readDueDay(typed: string): string | null | undefined {
  if (typed === '') return null;
  const midnight = `${typed}T00:00:00Z`;
  const date = /^\d{4}-\d{2}-\d{2}$/.test(typed) ? new Date(midnight) : null;
  // A 30th of February would roll over into March.
  const isReal = date && !Number.isNaN(date.getTime()) && date.toISOString().slice(0, 10) === typed;
  return isReal ? midnight : undefined;
}
