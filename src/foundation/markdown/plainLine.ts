import { readBlocks } from './readBlocks';

/** What a text says, on one line: without its headings and the marks that `MarkdownContent` draws. */
export function plainLine(content: string): string {
  const blocks = readBlocks(content);
  const texts = blocks.filter(({ type }) => type !== 'heading');
  return (texts.length > 0 ? texts : blocks)
    .flatMap((block) => {
      if (block.type === 'table') return [block.header, ...block.rows].flat();
      return 'entries' in block ? block.entries : block.text;
    })
    .join(' ')
    .replace(/\*\*([^*]+)\*\*|`([^`]+)`/g, '$1$2')
    .replace(/\s+/g, ' ')
    .trim();
}
