import type { TranscriptOrder } from '../look/transcriptOrder';

/** Where a list stands: the row at its upper edge finds the place again when all heights are others. */
export type ReadingPlace = {
  offset: number;
  rowKey?: string;
  /** When it was said: the row that was heard may have been replaced by the one that is stored. */
  rowStart?: number;
  rowTop: number;
};

/** The newest edge, whatever still joins the list there. */
export const newestPlace = (order: TranscriptOrder): ReadingPlace => ({
  offset: order === 'newest_first' ? 0 : farPx,
  rowStart: Infinity,
  rowTop: 0,
});

/** Beyond the end of any list; browsers take Infinity for 0. */
const farPx = 1e8;

export const findRow = (scroller: HTMLElement, key: string): Element | null =>
  scroller.querySelector(`[data-row="${CSS.escape(key)}"]`);

/** The last row that had begun by then, in either order of the list. */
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
  // By blocks first: a row in a block that is far away would have to be laid out to be measured.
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
  // A flung list would stop, even where it is already.
  if (Math.abs(movePx) >= 1) scroller.scrollTop += movePx;
}

/**
 * Most browsers hold on to what is in view when rows above it grow; those on iPhones don't. There all
 * rows are laid out, elsewhere only those near the screen.
 */
export const browserKeepsPlace = (): boolean => CSS.supports('overflow-anchor', 'auto');

/** Rows that nobody has seen have a guessed height. This measures those that will be in view. */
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
