const ratio = 16 / 9;

/**
 * Keeps the deck in `room` as large as it fits. Style sheets could only do so by a size container, which
 * would have the browser lay out all slides anew several times a letter.
 */
export function fitDeck(room: HTMLElement | null): (() => void) | undefined {
  if (!room) return;
  const observer = new ResizeObserver(() => {
    const { clientWidth, clientHeight } = room;
    room.style.setProperty('--deck-width', `${Math.min(clientWidth, clientHeight * ratio)}px`);
  });
  observer.observe(room);
  return () => observer.disconnect();
}
