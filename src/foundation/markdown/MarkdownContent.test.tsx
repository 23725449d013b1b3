import { render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { MarkdownContent } from './MarkdownContent';
import { plainLine } from './plainLine';

/** The drawn markup without classes and other looks. */
function draw(content: string): string {
  const { container } = render(<MarkdownContent content={content} />);
  const markup = container.firstElementChild?.innerHTML ?? '';
  return markup.replace(
    / (class|tabindex|data-theme|data-column|data-level)="[^"]*"|<\/?span>/g,
    '',
  );
}

it.each([
  ['headings', '# A #\r\n#### B\n##### C\n#D', '<h3>A #</h3><h5>B</h5><p>##### C</p><p>#D</p>'],
  ['quotes line by line', '> a\n>b', '<blockquote>a</blockquote><blockquote>b</blockquote>'],
  ['numbers from 1', '3. a\n 7. b\n8.c', '<ol><li>a</li><li>b</li></ol><p>8.c</p>'],
  ['code to the end of the text', '```js\n  **a**\n\n- b', '<pre>  **a**\n\n- b</pre>'],
  ['code up to any fence', '````mermaid\na\n ```x\nb', '<pre>a</pre><p>b</p>'],
  [
    'bold and code, and nothing else',
    '**a `b`** `**c**` *d* _e_ [f](http://g) **h',
    '<p><strong>a `b`</strong> <code>**c**</code> *d* _e_ [f](http://g) **h</p>',
  ],
  ['a bold line with a star in it', '**2*3**\n****', '<p><strong>2*3</strong></p><p>****</p>'],
  [
    'tables with as many cells as the header has',
    '| a | **b** |\n|:---|---:|\n| 1 |\n2 | 3 | 4\nend',
    '<div><table><thead><tr><th>a</th><th><strong>b</strong></th></tr></thead>' +
      '<tbody><tr><td>1</td><td></td></tr><tr><td>2</td><td>3</td></tr></tbody></table></div><p>end</p>',
  ],
  ['no table after an empty line', 'a | b\n\n--- | ---', '<p>a | b</p><p>--- | ---</p>'],
  [
    'a list under its labels',
    '- x\n* Người làm: Lan\n  - y\n- **Due:**\n- **z**: 1',
    '<ul><li>x</li><li><strong>Người làm:</strong><div>Lan</div><ul><li>y</li></ul></li>' +
      '<li><strong><strong>Due:</strong></strong><ul><li><strong>z</strong>: 1</li></ul></li></ul>',
  ],
  ['no label of 81 characters', `- ${'a'.repeat(81)}: b`, `<ul><li>${'a'.repeat(81)}: b</li></ul>`],
])('draws %s', (_name, content, markup) => {
  expect(draw(content)).toBe(markup);
});

it('writes a text on one line without its marks and headings', () => {
  const text = '## Detailed\n\n**a `b`** `c`\n- d\n1. 2 * 3\n| e | f |\n|---|---|\n| g |\n> h';
  expect(plainLine(text)).toBe('a `b` c d 2 * 3 e f g h');
  expect(plainLine('# Only a heading')).toBe('Only a heading');
});

it('begins right below the heading of its panel', () => {
  const { container } = render(<MarkdownContent topHeading={3} content={'### B\n## A\n#### C'} />);
  const tags = [...container.querySelectorAll('.Markdown-heading')].map(({ tagName }) => tagName);
  expect(tags).toEqual(['H4', 'H3', 'H5']);
});

it('shows hostile text in every kind of block as typed', () => {
  const attack = '<img src=x onerror=alert(1)><script>alert(2)</script>';
  const blocks = ['@', '# @', '> @', '- @', '- Note: @', '1. @'];
  const table = ['@ | a', '---|---', '**@** | `@`'];
  const content = [...blocks, ...table, '```', '@'].join('\n').replaceAll('@', attack);
  const { container } = render(<MarkdownContent content={content} />);
  expect(container.querySelectorAll('img, script')).toHaveLength(0);
  expect(container.textContent?.split(attack)).toHaveLength(11);
});

it('does not let a short text grow into a huge table', () => {
  const content = `${'a|'.repeat(500)}\n---\n${'b|\n'.repeat(500)}`;
  const { container } = render(<MarkdownContent content={content} />);
  expect(container.querySelectorAll('td').length).toBeLessThan(10_000);
  expect(container.textContent?.match(/b/g)).toHaveLength(500);
});
