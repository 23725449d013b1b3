import type { MasterList } from './useMasterList';

/** After a row was deleted: the same page anew, or the one before it when nothing is left of it. */
export async function leaveRow({ items, page, goToPage, reload }: MasterList<unknown>) {
  if (items?.length === 1 && page > 1) goToPage(page - 1);
  else await reload();
}
