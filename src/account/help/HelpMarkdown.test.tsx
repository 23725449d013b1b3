/*
 * Checks the Markdown of the help answers in two steps: how readHelpBlocks splits a text into
 * blocks, and which HTML HelpMarkdown makes of the marks within a paragraph. The last test bounds
 * the time for very long input.
 */
import { render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { HelpMarkdown } from './HelpMarkdown';
import { readHelpBlocks } from './readHelpBlocks';

// Typed numbers aren't kept: `3. b` is simply the second item. In the third row the second fence
// closes the first block, and the third opens one that nothing closes, so it runs to the end.
it.each([
  [
    'one flat list, ended by another kind',
    '- a\r\n  * b\ntext\n# Title\n####  no\n#no',
    [
      { kind: 'bullets', items: ['a', 'b'] },
      { kind: 'paragraph', text: 'text' },
      { kind: 'heading', level: 1, text: 'Title' },
      { kind: 'paragraph', text: '####  no #no' },
    ],
  ],
  [
    'two lists with an empty line between them',
    '1. a\n3. b\n\n7. c\n1) d\n-',
    [
      { kind: 'numbers', items: ['a', 'b'] },
      { kind: 'numbers', items: ['c'] },
      { kind: 'paragraph', text: '1) d -' },
    ],
  ],
  [
    'code as it stands, to the end if need be',
    'a\n``` ts\n  x\n\n```\n```\n - y',
    [
      { kind: 'paragraph', text: 'a' },
      { kind: 'code', text: '  x\n' },
      { kind: 'code', text: ' - y' },
    ],
  ],
  ['nothing in empty lines', '\n  \n', []],
])('reads %s', (_name, content, blocks) => {
  expect(readHelpBlocks(content)).toEqual(blocks);
});

/**
 * Gives the content of the first paragraph only, or undefined if there is none.
 */
const html = (content: string) =>
  render(<HelpMarkdown content={content} tone="assistant" />).container.querySelector('p')
    ?.innerHTML;

// A link ends at the first closing bracket, so `alert(1))` leaves a `)` behind as text. The script
// address and the relative one both become `#`, while the web address is kept as typed and opens
// in a new tab.
it.each([
  ['**a*b** *c*', '**a*b** *c*'],
  ['**`x` [l](u)**!', '<strong>`x` [l](u)</strong>!'],
  ['a `**b**` <b>&amp;', 'a <code>**b**</code> &lt;b&gt;&amp;amp;'],
  ['[a](javascript:alert(1))', '<a href="#">a</a>)'],
  ['[a](/faq)', '<a href="#">a</a>'],
  ['[] [x [a](b) `c`](d)', '[] <a href="#">x [a</a> <code>c</code>](d)'],
  [
    '[b](HTTPS://x.example)',
    '<a href="HTTPS://x.example" target="_blank" rel="noopener noreferrer">b</a>',
  ],
])('shows %j', (content, shown) => {
  expect(html(content)).toBe(shown);
});

it.each([
  ['brackets', '['.repeat(100_000)],
  ['open links', '[a]('.repeat(100_000)],
  ['blanks', `- ${' '.repeat(100_000)}a\u2028b`],
])('takes no time over %s', (_name, content) => {
  // The result of the call is ignored: only the time for reading and rendering counts.
  const start = performance.now();
  html(content);
  // It took ten times as long while each bracket was searched for its end.
  expect(performance.now() - start).toBeLessThan(2000);
});
