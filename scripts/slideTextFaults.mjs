/**
 * Runs in the page: names each text of the slides on it that leaves its card or the stage, or runs into
 * another text. A slide that scrolls may be longer than the stage.
 */
export function findTextFaults() {
  const tolerancePx = 1.5;
  const faults = [];
  const boxOf = (element) => element.getBoundingClientRect();
  const isInside = (inner, outer, scrolls) =>
    inner.left >= outer.left - tolerancePx &&
    inner.right <= outer.right + tolerancePx &&
    inner.top >= outer.top - tolerancePx &&
    (scrolls || inner.bottom <= outer.bottom + tolerancePx);

  const textsOf = (slide) => {
    const texts = [];
    const walker = document.createTreeWalker(slide, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) {
      const node = walker.currentNode;
      const parent = node.parentElement;
      if (!node.data.trim() || !parent.checkVisibility()) continue;
      const range = document.createRange();
      range.selectNodeContents(node);
      const box = range.getBoundingClientRect();
      // Lines that are cut by an ellipsis reach on behind it.
      const cut = parent.closest('strong, p');
      const isCut = cut && getComputedStyle(cut).webkitLineClamp !== 'none';
      const shown = isCut ? boxOf(cut) : box;
      const bottom = Math.min(box.bottom, shown.bottom);
      texts.push({
        parent,
        text: node.data.trim(),
        box: { left: box.left, right: box.right, top: box.top, bottom },
        isShortened: isCut && cut.scrollHeight > cut.clientHeight + 1,
      });
    }
    return texts;
  };
  const hasGround = (element) => {
    const style = getComputedStyle(element);
    return (
      style.backgroundImage !== 'none' ||
      style.backgroundColor !== 'rgba(0, 0, 0, 0)' ||
      (parseFloat(style.borderLeftWidth) > 0 && parseFloat(style.borderTopWidth) > 0)
    );
  };
  const cardOf = (element, slide) => {
    let card = element;
    while (card !== slide && !hasGround(card)) card = card.parentElement;
    return card;
  };
  const overlap = (one, other) =>
    Math.min(one.right, other.right) - Math.max(one.left, other.left) > tolerancePx &&
    Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > tolerancePx;

  for (const slide of document.querySelectorAll('.velmio-template-slide')) {
    const name = slide.closest('figure')?.querySelector('figcaption')?.textContent ?? '';
    const shell = slide.querySelector('.velmio-slide-shell');
    const scrolls = getComputedStyle(shell).overflowY === 'auto';
    // What scrolls passes under the page number, and fades there.
    const texts = textsOf(scrolls ? shell : slide);
    const report = (fault, { text }) => faults.push(`${name}: ${fault}: ${text.slice(0, 60)}`);
    texts.forEach((one, place) => {
      if (!isInside(one.box, boxOf(slide), scrolls)) report('leaves the stage', one);
      const card = cardOf(one.parent, slide);
      if (card !== slide && !isInside(one.box, boxOf(card), false)) report('leaves its card', one);
      if (one.isShortened) report('is shortened', one);
      const other = texts.slice(place + 1).find((next) => overlap(one.box, next.box));
      if (other) report(`runs into "${other.text.slice(0, 30)}"`, one);
    });
  }
  return faults;
}
