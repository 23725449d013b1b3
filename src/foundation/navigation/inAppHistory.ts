/** The pages the user went through, as in-app URLs with their query; `index` is the one on screen. */
type InAppHistoryStack = {
  entries: readonly string[];
  index: number;
  /** The router's number of the page on screen. */
  pageNumber?: number;
};

export const emptyHistory: InAppHistoryStack = { entries: [], index: -1 };

const maxEntries = 50;

/** The path of an in-app URL without trailing slashes. */
export function normalizeRoutePath(url: string): string {
  const path = url.split('?', 1)[0] ?? '';
  return path.replace(/\/+$/, '') || '/';
}

/** They name what is open in a page, or where the user came from: with or without them it is the same page. */
const sideParameters = ['tab', 'issue', 'task', 'recording', 'from'];

/** What makes two URLs the same page; the order of parameters is free. */
export function historyKey(url: string): string {
  const queryStart = url.indexOf('?');
  const params = new URLSearchParams(queryStart < 0 ? '' : url.slice(queryStart));
  for (const name of sideParameters) params.delete(name);
  params.sort();
  const query = params.toString();
  return normalizeRoutePath(url) + (query && `?${query}`);
}

/** The history after `url` came on screen, by whatever way: a link to a neighbour counts as a step to it. */
export function pushHistoryEntry(history: InAppHistoryStack, url: string): InAppHistoryStack {
  const { entries, index } = history;
  const key = historyKey(url);
  const isAt = (position: number) => {
    const entry = entries[position];
    return entry !== undefined && historyKey(entry) === key;
  };

  const known = [index, index - 1, index + 1].find(isAt);
  if (known !== undefined) {
    // The entry keeps the URL last shown, its tab included.
    return { entries: entries.map((entry, at) => (at === known ? url : entry)), index: known };
  }

  const kept = [...entries.slice(0, index + 1), url].slice(-maxEntries);
  return { entries: kept, index: kept.length - 1 };
}

/**
 * The same for a page that the router has numbered. One with the number of the page before has taken its
 * place, so nothing leads back to that.
 */
export function followNavigation(
  history: InAppHistoryStack,
  url: string,
  pageNumber: number,
): InAppHistoryStack {
  const { entries, index } = history;
  const isSamePage = historyKey(entries[index] ?? '') === historyKey(url);
  const isReplaced = history.pageNumber === pageNumber && !isSamePage;
  const before = isReplaced ? { entries: entries.toSpliced(index, 1), index: index - 1 } : history;
  return { ...pushHistoryEntry(before, url), pageNumber };
}
