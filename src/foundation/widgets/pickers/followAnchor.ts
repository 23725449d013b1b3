const gap = 4;
const edge = 8;

type Place = {
  /** Which edges of element and anchor are in line: `start` the left ones, `end` the right ones. */
  align: 'start' | 'end';
};

/** Puts the element below the anchor, or above it where there is no room below, and never off screen. */
function place(element: HTMLElement, anchor: HTMLElement, { align }: Place): void {
  const { top, bottom, left, right } = anchor.getBoundingClientRect();
  const { offsetWidth: width, offsetHeight: height } = element;
  const below = bottom + gap;
  const above = top - gap - height;
  const fitsBelow = below + height <= window.innerHeight - edge || above < edge;
  element.style.top = `${fitsBelow ? below : above}px`;
  const wanted = align === 'start' ? left : right - width;
  element.style.left = `${Math.max(edge, Math.min(wanted, window.innerWidth - edge - width))}px`;
}

/** Keeps a fixed element beside its anchor while the page scrolls. Returns the stop. */
export function followAnchor(element: HTMLElement, anchor: HTMLElement, where: Place): () => void {
  const follow = () => place(element, anchor, where);
  follow();
  window.addEventListener('resize', follow);
  window.addEventListener('scroll', follow, true);
  return () => {
    window.removeEventListener('resize', follow);
    window.removeEventListener('scroll', follow, true);
  };
}
