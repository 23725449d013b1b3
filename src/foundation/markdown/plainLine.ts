import { readBlocks } from './readBlocks';

/** A text on one line, without the marks that `MarkdownContent` draws. */
export const plainLine = (content: string): string =>
  readBlocks(content)
    .flatMap((block) => {
      if (block.type === 'table') return [block.header, ...block.rows].flat();
      return 'entries' in block ? block.entries : block.text;
    })
    .join(' ')
    .replace(/\*\*([^*]+)\*\*|`([^`]+)`/g, '$1$2')
    .replace(/\s+/g, ' ')
    .trim();
