/** The end of a text on one line: what was said last counts. */
export function tailExcerpt(text: string, limit = 96): string {
  const line = text.replace(/\s+/g, ' ').trim();
  return line.length <= limit ? line : `...${line.slice(-limit)}`;
}
