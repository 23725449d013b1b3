export type MarkdownBlock =
  | { type: 'code' | 'diagram' | 'quote' | 'paragraph'; text: string }
  | { type: 'heading'; level: number; text: string }
  | { type: 'table'; header: string[]; rows: string[][] }
  | { type: 'bullets' | 'numbers'; entries: string[] };

const fence = '```';
/** A hostile text of a few kilobytes could else ask for millions of cells and freeze the page. */
const maxMissingCells = 5000;
const headingPattern = /^(#{1,4})\s+(.+)$/s;
const bulletPattern = /^[-*]\s+(.+)$/s;
const numberPattern = /^[0-9]+\.\s+(.+)$/s;

function isTableSeparator(line: string | undefined): boolean {
  const cells = (line ?? '').split('|').filter((cell) => cell.trim() !== '');
  return cells.length > 0 && cells.every((cell) => /^:?-{3,}:?$/.test(cell.trim()));
}

const readCells = (line: string): string[] =>
  line
    .trim()
    .replace(/^\|/, '')
    .replace(/\|$/, '')
    .split('|')
    .map((cell) => cell.trim());

/** The blocks of a text in the small, line-based markdown that the server's answers are written in. */
export function readBlocks(content: string): MarkdownBlock[] {
  const lines = content.split(/\r?\n/);
  const blocks: MarkdownBlock[] = [];
  let next = 0;
  let missingCells = 0;

  /** Takes lines as long as `read` makes something of them. */
  function takeWhile<Value>(read: (line: string) => Value | undefined): Value[] {
    const taken: Value[] = [];
    for (; next < lines.length; next++) {
      const value = read(lines[next] ?? '');
      if (value === undefined) break;
      taken.push(value);
    }
    return taken;
  }

  while (next < lines.length) {
    const line = (lines[next] ?? '').trim();
    const entryPattern = [bulletPattern, numberPattern].find((pattern) => pattern.test(line));
    const heading = headingPattern.exec(line);

    if (line.startsWith(fence)) {
      next += 1;
      const body = takeWhile((text) => (text.trim().startsWith(fence) ? undefined : text));
      next += 1;
      const isDiagram = line.slice(fence.length).trim().toLowerCase() === 'mermaid';
      blocks.push({ type: isDiagram ? 'diagram' : 'code', text: body.join('\n') });
    } else if (heading) {
      next += 1;
      blocks.push({ type: 'heading', level: heading[1]?.length ?? 1, text: heading[2] ?? '' });
    } else if (line.includes('|') && isTableSeparator(lines[next + 1])) {
      next += 2;
      const header = readCells(line);
      const rows = takeWhile((text) => {
        if (!text.includes('|') || missingCells > maxMissingCells) return undefined;
        const cells = readCells(text);
        missingCells += Math.max(0, header.length - cells.length);
        return cells;
      });
      blocks.push({ type: 'table', header, rows });
    } else if (entryPattern) {
      const entries = takeWhile((text) => entryPattern.exec(text.trim())?.[1]);
      blocks.push({ type: entryPattern === bulletPattern ? 'bullets' : 'numbers', entries });
    } else {
      next += 1;
      if (line.startsWith('>')) {
        blocks.push({ type: 'quote', text: line.replace(/^>\s?/, '') });
      } else if (line) {
        blocks.push({ type: 'paragraph', text: line });
      }
    }
  }
  return blocks;
}
