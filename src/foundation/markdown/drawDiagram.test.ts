import { expect, it } from 'vitest';
import { drawDiagram } from './drawDiagram';
import { fitSvg } from './fitSvg';

it('draws hostile texts without script, markup, links or pictures from elsewhere', async () => {
  const svg = await drawDiagram(`%%{init: {"securityLevel": "loose", "htmlLabels": true,
    "themeCSS": "</style><script>alert(1)</script>"}}%%
    graph TD
    A["<img src=x onerror=alert(1)></text><script>alert(2)</script>"] --> B["日本語"]
    C@{ img: "https://elsewhere.example/said.png", label: "C" }
    click A href "javascript:alert(3)"
    click B href "https://elsewhere.example" _blank
    click C href "/projects"`);
  expect(svg).toContain('日本語');
  expect(svg).toContain('&lt;img');
  const tags = new Set([...svg.matchAll(/<([a-z]+)/gi)].map(([, tag]) => tag));
  expect(tags).toEqual(new Set(['svg', 'g', 'path', 'rect', 'text', 'tspan']));
  expect(svg).not.toMatch(/<[^>]*\s(on\w+|href|xlink:href)=/);
});

it('fails for a text that is no diagram', async () => {
  await expect(drawDiagram('Dear all,')).rejects.toThrow('No diagram type');
});

it.each([
  [
    'its own size',
    '<svg viewBox="0 -5 236.2 481.5" width="100%" height="50" style="color:red;"><rect width="7" height="8"/>',
    '<svg viewBox="0 -5 236.2 481.5" width="237" height="482" style="color:red;max-width:none;height:auto;"><rect width="7" height="8"/>',
  ],
  [
    'a usual width when it measures nothing',
    '<svg stroke-width="3" width="100%" height="9" viewBox="0 0 0 0">',
    '<svg style="max-width:none;height:auto;" stroke-width="3" width="960" viewBox="0 0 0 0">',
  ],
  ['no other size without a view box', '<svg width="100%">', '<svg width="100%">'],
])('gives a drawing %s', (_name, svg, expected) => {
  expect(fitSvg(svg)).toBe(expected);
});
