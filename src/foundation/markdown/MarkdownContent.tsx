import { unreachable } from '../unreachable';
import { CodeBlock } from './CodeBlock';
import { DiagramBlock } from './DiagramBlock';
import { groupEntries } from './groupEntries';
import { InlineText } from './InlineText';
import { type MarkdownBlock, readBlocks } from './readBlocks';

type MarkdownContentProps = {
  content: string;
  /** Less space between the blocks, for chat bubbles and side panels. */
  compact?: boolean;
  /** Light text for a dark ground. */
  inverse?: boolean;
  /** Which level the text's highest headings have, where a heading of the page stands right above. */
  topHeading?: 2 | 3;
};

/** A text of the server in a small subset of markdown. Nothing in it is ever taken as markup. */
export function MarkdownContent({
  content,
  compact = false,
  inverse = false,
  topHeading,
}: MarkdownContentProps) {
  const blocks = readBlocks(content);
  const levels = blocks.flatMap((block) => (block.type === 'heading' ? block.level : []));
  const levelsAbove = topHeading && topHeading - Math.min(...levels);
  return (
    <div
      className="Markdown"
      data-compact={compact || undefined}
      data-inverse={inverse || undefined}
    >
      {blocks.map((block, index) => (
        <Block key={index} block={block} levelsAbove={levelsAbove} />
      ))}
    </div>
  );
}

function Block({ block, levelsAbove = 2 }: { block: MarkdownBlock; levelsAbove?: number }) {
  switch (block.type) {
    case 'code':
      return <CodeBlock text={block.text} />;
    case 'diagram':
      return <DiagramBlock text={block.text} />;
    case 'heading':
      return <Heading {...block} pageLevel={block.level + levelsAbove} />;
    case 'table':
      return <Table header={block.header} rows={block.rows} />;
    case 'bullets':
      return <BulletedList entries={block.entries} />;
    case 'numbers':
      return (
        <ol className="Markdown-numbers">
          <Entries entries={block.entries} />
        </ol>
      );
    case 'quote':
      return (
        <blockquote className="Markdown-quote">
          <InlineText text={block.text} />
        </blockquote>
      );
    case 'paragraph':
      return (
        <p>
          <InlineText text={block.text} />
        </p>
      );
    default:
      return unreachable(block);
  }
}

const headingTags = ['h2', 'h3', 'h4', 'h5'] as const;

type HeadingProps = { level: number; text: string; pageLevel: number };

/** Looks as it was written, wherever it stands among the headings of the page. */
function Heading({ level, text, pageLevel }: HeadingProps) {
  const Tag = headingTags[pageLevel - 2] ?? 'h5';
  return (
    <Tag className="Markdown-heading" data-level={level}>
      <InlineText text={text} />
    </Tag>
  );
}

function Table({ header, rows }: { header: string[]; rows: string[][] }) {
  return (
    // Reachable by keyboard, or what lies beyond its edge could not be scrolled to.
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
    <div className="Markdown-table" tabIndex={0}>
      <table>
        <thead>
          <tr>
            {header.map((cell, index) => (
              <th key={index}>
                <InlineText text={cell} />
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((row, index) => (
            <tr key={index}>
              {header.map((_, column) => (
                <td key={column} data-column={header[column]?.replace(/\*\*|`/g, '')}>
                  <InlineText text={row[column] ?? ''} />
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}

function Entries({ entries }: { entries: readonly string[] }) {
  return entries.map((entry, index) => (
    <li key={index}>
      <InlineText text={entry} />
    </li>
  ));
}

function BulletedList({ entries }: { entries: string[] }) {
  return (
    <ul className="Markdown-bullets">
      {groupEntries(entries).map(({ label, text, entries: grouped }, index) =>
        label ? (
          <li key={index} className="Markdown-group">
            <strong>
              <InlineText text={label} />
            </strong>
            {text && (
              <div>
                <InlineText text={text} />
              </div>
            )}
            {grouped.length > 0 && (
              <ul className="Markdown-bullets">
                <Entries entries={grouped} />
              </ul>
            )}
          </li>
        ) : (
          <li key={index}>
            <InlineText text={text} />
          </li>
        ),
      )}
    </ul>
  );
}
