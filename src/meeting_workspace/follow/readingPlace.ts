import type { TranscriptOrder } from '../look/transcriptOrder';

/** A place in a list. The row at the upper edge finds it again when the heights have changed. */
export type ReadingPlace = {
  offset: number;
  rowKey?: string;
  /** When the row was said: its key changes when the stored row replaces the live one. */
  rowStart?: number;
  rowTop: number;
};

/** The newest edge, also when more rows join there. */
export const newestPlace = (order: TranscriptOrder): ReadingPlace => ({
  offset: order === 'newest_first' ? 0 : farPx,
  rowStart: Infinity,
  rowTop: 0,
});

/** Beyond the end of any list; browsers take Infinity for 0. */
const farPx = 1e8;

export const findRow = (scroller: HTMLElement, key: string): Element | null =>
  scroller.querySelector(`[data-row="${CSS.escape(key)}"]`);

/** The last row that had begun by `second`, in either order of the list. */
function findRowAt(scroller: HTMLElement, second: number): Element | null {
  let found: HTMLElement | null = null;
  for (const row of scroller.querySelectorAll<HTMLElement>('[data-start]')) {
    const start = Number(row.dataset.start);
    if (start <= second && start >= Number(found?.dataset.start ?? 0)) found = row;
  }
  return found;
}

/** How far below the scroller's upper edge an element begins. */
export const topIn = (scroller: HTMLElement, element: Element): number =>
  element.getBoundingClientRect().top - scroller.getBoundingClientRect().top;

export function readingPlace(scroller: HTMLElement): ReadingPlace {
  const edge = scroller.getBoundingClientRect().top;
  const isInView = (element: Element) => element.getBoundingClientRect().bottom > edge;
  // Looks at blocks first: to measure a row in a far block, the browser would have to lay it out.
  const block = [...scroller.getElementsByClassName('TranscriptBlock')].find(isInView);
  const row = block && [...block.querySelectorAll<HTMLElement>('[data-row]')].find(isInView);
  return {
    offset: scroller.scrollTop,
    rowKey: row?.dataset.row,
    rowStart: row && Number(row.dataset.start),
    rowTop: row ? topIn(scroller, row) : 0,
  };
}

export function returnToPlace(scroller: HTMLElement, place: ReadingPlace) {
  const { offset, rowKey, rowStart, rowTop } = place;
  const row =
    rowKey === undefined ? null : (findRow(scroller, rowKey) ?? findRowAt(scroller, rowStart ?? 0));
  if (row) layOutAround(row);
  const movePx = row ? topIn(scroller, row) - rowTop : offset - scroller.scrollTop;
  // Setting `scrollTop` stops a flung list, even if it is there already.
  if (Math.abs(movePx) >= 1) scroller.scrollTop += movePx;
}

/**
 * Whether the browser keeps what is in view in place when rows above it grow. Those on iPhones
 * don't: there all rows are laid out, elsewhere only those near the screen.
 */
export const browserKeepsPlace = (): boolean => CSS.supports('overflow-anchor', 'auto');

/** Lays out the rows around `row`: with guessed heights, the list would miss its place. */
export function layOutAround(row: Element): void {
  if (!browserKeepsPlace()) return;
  const block = row.closest('.TranscriptBlock');
  const blocks = [block?.previousElementSibling, block, block?.nextElementSibling].filter(
    (element) => element instanceof HTMLElement,
  );
  for (const { style } of blocks) style.contentVisibility = 'visible';
  setTimeout(() => {
    for (const { style } of blocks) style.contentVisibility = '';
  }, 100);
}
