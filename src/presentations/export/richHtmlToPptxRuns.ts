import { sanitizeSlideHtml } from '../slides/sanitizeSlideHtml';
import { cssColorToPptx } from './pptxColor';

/** A piece of text in one format; what is missing is as in the text around it. */
export type PptxRun = {
  text: string;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  strike?: boolean;
  color?: string;
  highlight?: string;
  font?: string;
  size?: number;
  /** Ends the line. */
  breaks?: boolean;
};

type Format = Omit<PptxRun, 'text' | 'breaks'>;

const tagFormats: Record<string, Format> = {
  STRONG: { bold: true },
  B: { bold: true },
  EM: { italic: true },
  I: { italic: true },
  U: { underline: true },
  S: { strike: true },
  STRIKE: { strike: true },
};

const boldFrom = 600;

/** The first font of a list, by its bare name. */
export const firstFont = (families: string): string =>
  (families.split(',')[0] ?? '').replace(/["']/g, '').trim();

function readSize(value: string): number | undefined {
  const size = Number.parseFloat(value);
  if (!(size > 0)) return undefined;
  return value.trim().endsWith('px') ? size * 0.75 : size;
}

function elementFormat(element: HTMLElement, inherited: Format): Format {
  const { style } = element;
  const color = style.color || element.getAttribute('color');
  const background = style.backgroundColor;
  const font = firstFont(style.fontFamily || (element.getAttribute('face') ?? ''));
  const size = readSize(style.fontSize);
  const weight = style.fontWeight;
  const lines = style.textDecoration || style.textDecorationLine;
  return {
    ...inherited,
    ...tagFormats[element.tagName],
    ...(color && { color: cssColorToPptx(color, '') || inherited.color }),
    ...(background && { highlight: cssColorToPptx(background, 'FFFFFF') }),
    ...(font && { font }),
    ...(size && { size }),
    ...((weight === 'bold' || Number(weight) >= boldFrom) && { bold: true }),
    ...(style.fontStyle === 'italic' && { italic: true }),
    ...(lines?.includes('underline') && { underline: true }),
    ...(lines?.includes('line-through') && { strike: true }),
  };
}

function readRuns(parent: Node, format: Format): PptxRun[] {
  return Array.from(parent.childNodes).flatMap((node): PptxRun[] => {
    if (node.nodeType === Node.TEXT_NODE) {
      const text = node.textContent ?? '';
      return text ? [{ ...format, text }] : [];
    }
    if (!(node instanceof HTMLElement)) return [];
    if (node.tagName === 'BR') return [{ ...format, text: '', breaks: true }];
    return readRuns(node, elementFormat(node, format));
  });
}

/** A formatted text in pieces. It is cleaned and only read: nothing in it can act. */
export function richHtmlToPptxRuns(html: string | null | undefined): PptxRun[] {
  if (!html?.trim()) return [];
  // A parsed document fetches and runs nothing, unlike an element of the page.
  const { body } = new DOMParser().parseFromString(sanitizeSlideHtml(html), 'text/html');
  return readRuns(body, {});
}
