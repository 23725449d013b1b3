import { sanitizeSlideHtml } from '../../slides/sanitizeSlideHtml';

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

const escapeSlideHtml = (text: string): string =>
  text.replace(/[&<>"]/g, (character) => escapes[character] ?? character);

/** What the editor opens with: the formatted text, else the plain one. */
export const initialSlideHtml = (html: string | null, text: string): string =>
  sanitizeSlideHtml(html ?? '') || escapeSlideHtml(text).replace(/\r?\n/g, '<br>');

/** The plain text of a cleaned one, as everybody counts and exports it. */
export function slideHtmlToText(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const lineBreak of body.querySelectorAll('br')) lineBreak.replaceWith('\n');
  return body.textContent
    .replace(/\u00a0/g, ' ')
    .replace(/(?<![ \t])[ \t]+\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}
