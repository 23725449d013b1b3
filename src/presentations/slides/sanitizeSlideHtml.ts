import createSanitizer, { type DOMPurify } from 'dompurify';

export const richTextAllowedTags = [
  'span',
  'strong',
  'b',
  'em',
  'i',
  'u',
  's',
  'strike',
  'br',
  'font',
  'sub',
  'sup',
];

export const richTextAllowedCss = [
  'color',
  'background-color',
  'font-family',
  'font-size',
  'font-style',
  'font-weight',
  'text-decoration',
];

const fontAttributes = ['color', 'face', 'size'];
/** What could fetch something or run, or take its value from outside. */
const callInValue = /(?:url|expression|var)\s*\(/i;
const blocks =
  'address, article, blockquote, dd, div, dl, dt, h1, h2, h3, h4, h5, h6, li, ol, p, pre, section, table, td, th, tr, ul';

/** Browsers split "text-decoration" into its parts, of which only the line may be set. */
const setting = (style: CSSStyleDeclaration, name: string): string =>
  style.getPropertyValue(name) ||
  (name === 'text-decoration' ? style.getPropertyValue('text-decoration-line') : '');

function allowedStyle(style: CSSStyleDeclaration): string {
  const names = Array.from(style, (name) => name.replace(/^text-decoration-.*/, 'text-decoration'));
  return [...new Set(names)]
    .filter((name) => richTextAllowedCss.includes(name))
    .map((name) => [name, setting(style, name).trim()] as const)
    .filter(([, value]) => value !== '' && !callInValue.test(value))
    .map(([name, value]) => `${name}: ${value}`)
    .join('; ');
}

function cleanAttributes(element: Element): void {
  const isSpan = element.matches('span');
  const style = isSpan && element instanceof HTMLElement ? allowedStyle(element.style) : '';
  if (style) element.setAttribute('style', style);
  else element.removeAttribute('style');
  if (element.matches('font')) return;
  for (const name of fontAttributes) element.removeAttribute(name);
}

function createSlideSanitizer(): DOMPurify {
  // An instance of its own: the hook would change what others clean.
  const sanitizer = createSanitizer(window);
  sanitizer.addHook('afterSanitizeAttributes', cleanAttributes);
  return sanitizer;
}

let sanitizer: DOMPurify | undefined;

function neighbour(node: Node, side: 'previousSibling' | 'nextSibling'): Node | null {
  let next = node[side];
  while (next?.nodeType === Node.TEXT_NODE && !next.textContent?.trim()) next = next[side];
  return next;
}

/** A slide's text has no blocks; without this their lines would stick together. */
function breakLinesAtBlocks(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const block of body.querySelectorAll(blocks)) {
    // The last one of a block, maybe within a format, only holds its line open.
    let last = block.lastChild;
    while (last?.lastChild) last = last.lastChild;
    if (last?.nodeName === 'BR') last.parentNode?.removeChild(last);
    const next = neighbour(block, 'nextSibling');
    if (neighbour(block, 'previousSibling')) block.before(document.createElement('br'));
    if (next && !(next instanceof Element && next.matches(blocks))) {
      block.after(document.createElement('br'));
    }
  }
  return body.innerHTML;
}

/** Keeps the few inline formats that a slide's text may have, and nothing that could act. */
export function sanitizeSlideHtml(html: string): string {
  sanitizer ??= createSlideSanitizer();
  return sanitizer
    .sanitize(breakLinesAtBlocks(html), {
      ALLOWED_TAGS: richTextAllowedTags,
      ALLOWED_ATTR: ['style', ...fontAttributes],
      ALLOW_DATA_ATTR: false,
      ALLOW_ARIA_ATTR: false,
    })
    .trim();
}
