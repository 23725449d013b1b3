/** A text in the pieces that appear one after the other: words, or characters where there are none. */
export function revealPieces(text: string): string[] {
  // A blank before the first word comes with it; others go with the word before them.
  const words = text.match(/(?:^\s+)?\S+\s*/g) ?? [];
  return words.length > 1 ? words : Array.from(text);
}
