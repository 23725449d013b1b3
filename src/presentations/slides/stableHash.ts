/**
 * The number behind every automatic choice, from 0 to 2^32 - 1. Stored decks keep their look only
 * as long as it never changes.
 */
export function stableHash(text: string): number {
  let hash = 0;
  for (let place = 0; place < text.length; place += 1) {
    // A plain product would outgrow the digits that a number holds exactly.
    hash = (Math.imul(31, hash) + text.charCodeAt(place)) >>> 0;
  }
  return hash;
}
