/**
 * Splits a text into blocks in one pass, with `at` as the shared position that `take` and the loop
 * move forward. Each turn of the loop must move it: isPlain refuses just those lines that the
 * earlier branches handle, or a paragraph could take nothing and the loop would never end.
 */
export type HelpBlock =
  | { kind: 'code'; text: string }
  | { kind: 'heading'; level: number; text: string }
  | { kind: 'bullets' | 'numbers'; items: string[] }
  | { kind: 'paragraph'; text: string };

const fence = '```';
/**
 * Four or more marks make no heading; such a line is read as a paragraph.
 */
const heading = /^(#{1,3})\s+(.+)$/s;
const listForms = { bullets: /^[-*]\s+(.+)$/s, numbers: /^\d+\.\s+(.+)$/s };

const isPlain = (line: string) =>
  line !== '' &&
  !line.startsWith(fence) &&
  ![heading, listForms.bullets, listForms.numbers].some((form) => form.test(line));

/** Reads line by line; indentation means nothing. */
export function readHelpBlocks(content: string): HelpBlock[] {
  const lines = content.split(/\r?\n/);
  const trimmed = lines.map((line) => line.trim());
  const blocks: HelpBlock[] = [];
  let at = 0;

  /** The lines from here on for which `holds` is true. */
  function take(holds: (line: string) => boolean): string[] {
    const start = at;
    while (at < lines.length && holds(trimmed[at] ?? '')) at += 1;
    return trimmed.slice(start, at);
  }

  while (at < lines.length) {
    const line = trimmed[at] ?? '';
    const [, marks = '', title = ''] = heading.exec(line) ?? [];
    const list = (['bullets', 'numbers'] as const).find((kind) => listForms[kind].test(line));
    if (line.startsWith(fence)) {
      // Starts behind the fence and cuts from the untrimmed lines, so that code keeps its
      // indentation. Without a closing fence it runs to the end.
      const start = (at += 1);
      take((next) => !next.startsWith(fence));
      blocks.push({ kind: 'code', text: lines.slice(start, at).join('\n') });
      at += 1;
    } else if (marks) {
      blocks.push({ kind: 'heading', level: marks.length, text: title });
      at += 1;
    } else if (list) {
      const form = listForms[list];
      const items = take((next) => form.test(next)).map((next) => next.replace(form, '$1'));
      blocks.push({ kind: list, items });
    } else if (line) {
      blocks.push({ kind: 'paragraph', text: take(isPlain).join(' ') });
    } else at += 1;
  }
  return blocks;
}
