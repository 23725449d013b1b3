/**
 * One page of a list that is held whole. Pages count from 1; for a page beyond the end, the last one is
 * given. `first` and `last` are the places of the page's items in the list, from 1, or 0 in an empty list.
 */
export function pageOf<Item>(items: readonly Item[], page: number, pageSize: number) {
  const pageCount = Math.max(1, Math.ceil(items.length / pageSize));
  const shownPage = Math.min(Math.max(1, page), pageCount);
  const start = (shownPage - 1) * pageSize;
  const shown = items.slice(start, start + pageSize);
  return {
    items: shown,
    page: shownPage,
    pageCount,
    first: shown.length > 0 ? start + 1 : 0,
    last: start + shown.length,
  };
}
