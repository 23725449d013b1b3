/*
 * Turns a message's text into React elements in two passes. readHelpBlocks first splits the
 * content into blocks, then renderHelpInline looks for bold, code and links within the text of
 * each block except code. Text reaches React as plain strings, so tags in it are never parsed as
 * HTML.
 */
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
      // The numbers written in the text are gone by now, so a numbered list counts from 1 whatever
      // it began with.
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

type Link = { label: string; target: string; end: number };

/** Finds `[label](target)` by where it begins. */
function createLinkReader(text: string) {
  const places = new Map<string, number>();
  /** Remembered, since a text of nothing but brackets would else be searched to its end for each. */
  function next(sign: string, from: number): number {
    let place = places.get(sign) ?? -1;
    // A remembered place holds as long as `from` never moves back for a sign, which is so while
    // links are read from left to right. Infinity stands for "no more" and is never below `from`,
    // so a missing sign is searched for once.
    if (place < from) {
      const found = text.indexOf(sign, from);
      place = found < 0 ? Infinity : found;
      places.set(sign, place);
    }
    return place;
  }
  return (start: number): Link | null => {
    const labelEnd = next(']', start + 1);
    // In `[a](b)` with start 0 the label ends at 2, the target runs from 4 to 5, and `end` is 6.
    // An empty label or target makes no link.
    if (labelEnd === start + 1 || text[labelEnd + 1] !== '(') return null;
    const targetStart = labelEnd + 2;
    const targetEnd = next(')', targetStart);
    if (targetEnd === Infinity || targetEnd === targetStart) return null;
    return {
      label: text.slice(start + 1, labelEnd),
      target: text.slice(targetStart, targetEnd),
      end: targetEnd + 1,
    };
  };
}

/** Bold, code and links in one line of text; they don't nest. */
export function renderHelpInline(text: string): ReactNode[] {
  const pieces: ReactNode[] = [];
  const readLink = createLinkReader(text);
  const forms = /\*\*([^*]+)\*\*|`([^`]+)`|\[/g;
  let end = 0;
  for (let match = forms.exec(text); match; match = forms.exec(text)) {
    const [form, bold, code] = match;
    const { index: key } = match;
    const link = form === '[' ? readLink(key) : null;
    // `end` stays where it was, so a bracket that begins no link comes out with the next plain
    // piece.
    if (form === '[' && !link) continue;
    pieces.push(text.slice(end, key));
    if (bold) pieces.push(<strong key={key}>{bold}</strong>);
    else if (code) pieces.push(<code key={key}>{code}</code>);
    else if (link) pieces.push(<HelpLink key={key} label={link.label} target={link.target} />);
    end = link?.end ?? forms.lastIndex;
    // Continues behind the whole link, so that marks inside its target aren't read as bold or
    // code.
    forms.lastIndex = end;
  }
  return [...pieces, text.slice(end)];
}

function HelpLink({ label, target }: { label: string; target: string }) {
  // Any other target, such as a relative path, keeps its label but gets no working link.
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
