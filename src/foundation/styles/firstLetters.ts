import boxes from './letterBoxes.ttf?inline';

/**
 * Devices without Japanese letters draw narrow marks until ours arrive, and whole pages then move.
 * There we draw boxes as wide as the letters: a font of our own, with one box for all of them.
 */
export function reserveLetters(): void {
  const ruler = document.createElement('canvas').getContext('2d');
  if (!ruler) return;
  ruler.font = '100px sans-serif';
  if (ruler.measureText('日').width > 99) return;
  const [, data = ''] = boxes.split(',');
  // From bytes, it is there at once.
  const bytes = Uint8Array.from(atob(data), (byte) => byte.charCodeAt(0));
  document.fonts.add(new FontFace('Letter Boxes', bytes));
}

/** Speech is shown upright, its translation slanted; a line that breaks anew moves the whole meeting. */
export function loadSpeechLetters(): void {
  for (const style of ['normal', 'italic'])
    document.fonts.load(`${style} 1em 'Inter Variable'`, 'aữ').catch(() => undefined);
}
