import type { ReactNode } from 'react';
import { unreachable } from '../../foundation/unreachable';
import { type HelpBlock, readHelpBlocks } from './readHelpBlocks';

type Tone = 'assistant' | 'user';

/** Shows a small, line-based markdown; all else, tags included, is shown as the characters it is. */
export function HelpMarkdown({ content, tone }: { content: string; tone: Tone }) {
  return (
    <div className="HelpMarkdown" data-tone={tone}>
      {readHelpBlocks(content).map((block, index) => (
        <Block key={index} block={block} />
      ))}
    </div>
  );
}

function Block({ block }: { block: HelpBlock }) {
  switch (block.kind) {
    case 'code':
      return <pre className="HelpMarkdown-code">{block.text}</pre>;
    case 'heading':
      return (
        <p className="HelpMarkdown-heading" data-level={block.level}>
          {renderHelpInline(block.text)}
        </p>
      );
    case 'bullets':
    case 'numbers': {
      const List = block.kind === 'bullets' ? 'ul' : 'ol';
      return (
        <List>
          {block.items.map((item, index) => (
            <li key={index}>{renderHelpInline(item)}</li>
          ))}
        </List>
      );
    }
    case 'paragraph':
      return <p>{renderHelpInline(block.text)}</p>;
    default:
      return unreachable(block);
  }
}

const inlineForms = /\*\*([^*]+)\*\*|`([^`]+)`|\[([^\]]+)\]\(([^)]+)\)/g;

/** Bold, code and links in one line of text; they don't nest. */
export function renderHelpInline(text: string): ReactNode[] {
  const pieces: ReactNode[] = [];
  let end = 0;
  for (const match of text.matchAll(inlineForms)) {
    const [form, bold, code, label, target = ''] = match;
    const key = match.index;
    pieces.push(text.slice(end, match.index));
    if (bold) pieces.push(<strong key={key}>{bold}</strong>);
    else if (code) pieces.push(<code key={key}>{code}</code>);
    else pieces.push(<HelpLink key={key} label={label ?? ''} target={target} />);
    end = match.index + form.length;
  }
  return [...pieces, text.slice(end)];
}

function HelpLink({ label, target }: { label: string; target: string }) {
  const isWebAddress = /^https?:\/\//i.test(target);
  return isWebAddress ? (
    <a href={target} target="_blank" rel="noopener noreferrer">
      {label}
    </a>
  ) : (
    // It must lead nowhere, not even to the top of the page.
    // oxlint-disable-next-line jsx-a11y/anchor-is-valid
    <a href="#" onClick={(event) => event.preventDefault()}>
      {label}
    </a>
  );
}
