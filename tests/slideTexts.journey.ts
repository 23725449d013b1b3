/*
 * Runs pairs of markup through the cleaner of slide texts inside a real page and compares what
 * comes out with the expected strings. The sources cross into the browser as one list and the
 * cleaned texts come back as another, so only the place in the list ties a result to its
 * expectation.
 */
import { expect, test } from './journey.ts';

test.use({ baseURL: 'http://127.0.0.1:4174' });

// Only a real browser parses markup as an attacker hopes for, and knows the parts of a style.
const texts: [string, string][] = [
  ['Plain &lt;b&gt; &amp; simple', 'Plain &lt;b&gt; &amp; simple'],
  ['<b style="color: red" onclick="run()">Bold</b>', '<b>Bold</b>'],
  ['<span color="red" data-a="1" aria-label="x">Red</span>', '<span>Red</span>'],
  [
    '<font color="red" face="Arial" size="5">Old</font>',
    '<font color="red" face="Arial" size="5">Old</font>',
  ],
  [
    '<span style="color: red; position: absolute; font-weight: 700">A</span>',
    '<span style="color: red; font-weight: 700">A</span>',
  ],
  [
    '<span style="text-decoration: underline">A</span>',
    '<span style="text-decoration: underline">A</span>',
  ],
  [
    '<span style="text-decoration-line: line-through">A</span>',
    '<span style="text-decoration: line-through">A</span>',
  ],
  ['<span style="background-image: url(//evil.example/a)">A</span>', '<span>A</span>'],
  ['<span style="color: var(--x); font-family: VAR (--y)">A</span>', '<span>A</span>'],
  ['A<script>run()</script><style>b { color: red }</style>B', 'AB'],
  [
    '<a href="javascript:run()">Link</a><img src=x onerror="run()"><svg onload="run()"></svg>',
    'Link',
  ],
  ['First<div>Second</div>', 'First<br>Second'],
  ['<p>First</p>\n<p><br></p>\n<p>Third</p>', 'First\n<br>\n<br>Third'],
  ['A<div><b><br></b></div><div><b>B</b></div>', 'A<br><b></b><br><b>B</b>'],
  ['One<ul><li>Two</li><li>Three</li></ul>four', 'One<br>Two<br>Three<br>four'],
];

test('a formatted slide text keeps its look and nothing that could act', async ({ page }) => {
  await page.goto('/tests/slides/index.html');
  // The callback runs in the page and cannot see `texts`, so the sources are handed over as an
  // argument.
  const cleaned = await page.evaluate(
    async (sources) => {
      // TypeScript does not resolve an import whose path is a variable, hence the cast; the
      // browser resolves it against the page's origin.
      const place = '/src/presentations/slides/sanitizeSlideHtml.ts';
      const { sanitizeSlideHtml } = (await import(place)) as {
        sanitizeSlideHtml: (html: string) => string;
      };
      return sources.map(sanitizeSlideHtml);
    },
    texts.map(([source]) => source),
  );
  // Whole lists are compared, so one failure shows all pairs that differ.
  expect(cleaned).toEqual(texts.map(([, clean]) => clean));
});
