/*
 * Draws a slide's small pill, its title and its subtitle. addPptxSlideHeader places all three for
 * ordinary pages, while pages with a layout of their own call the smaller functions with other
 * boxes. Each text goes to the pen with its defaults first and the slide's own style spread last,
 * so the style wins wherever it sets something.
 */
import { twoDigits } from '../../foundation/format/twoDigits';
import type { Slide, SlideTextStyle } from '../../foundation/records/presentation';
import { escapeHtmlText } from './pageItems';
import { type Box, pptxHeadingFont, type TextLook } from './pptxLook';
import type { PptxPen } from './PptxPen';
import type { PptxPage } from './pptxPage';
import { pptxTextOptions } from './pptxTextStyle';
import type { PptxPalette } from './resolvePptxTheme';
import { lengthFittedFontSize, textWidth } from './textSize';

type PillOptions = {
  x: number;
  y: number;
  /** A longer text makes it wider. */
  width?: number;
  style?: SlideTextStyle;
  html?: string | null;
};

const pillSize = 8.5;
const widestPill = 5.3;

export function addPptxPill(
  pen: PptxPen,
  text: string,
  palette: PptxPalette,
  { x, y, width = 1.65, style, html }: PillOptions,
): void {
  const capitals = text.toUpperCase();
  // Measured on the capitals, since these are drawn, with 0.3 inch to spare. As x stays put, a
  // longer text grows to the right; growth stops at 5.3, though a larger width asked for by the
  // caller still holds.
  const needed = Math.min(widestPill, textWidth(capitals, pillSize) + 0.3);
  pen.text(
    capitals,
    { x, y, w: Math.max(width, needed), h: 0.24 },
    {
      size: pillSize,
      font: pptxHeadingFont,
      bold: true,
      color: palette.accent,
      align: 'center',
      fill: palette.isLight
        ? { color: 'FFFFFF', transparency: 4 }
        : { color: palette.surfaceStrong, transparency: 16 },
      line: { color: palette.border, transparency: 20 },
      radius: 0.12,
      html,
      ...pptxTextOptions(style),
    },
  );
}

/** The slide's number and type, such as "03 · CONTENT". */
export function addSectionPill(
  pen: PptxPen,
  slide: Slide,
  palette: PptxPalette,
  { x, y, otherwise }: { x: number; y: number; otherwise: string },
): void {
  // The lead is plain text, so it has to be escaped before it is joined to the markup in
  // type_html. Without such markup, none is made up for the lead alone.
  const lead = `${twoDigits(slide.index)} · `;
  addPptxPill(pen, lead + (slide.type || otherwise), palette, {
    x,
    y,
    style: slide.type_style,
    html: slide.type_html && escapeHtmlText(lead) + slide.type_html,
  });
}

/** Title or subtitle, in its formats and with the look that people gave it. */
export function addSlideText(
  { pen, slide, palette }: Omit<PptxPage, 'plan'>,
  field: 'title' | 'subtitle',
  area: Box,
  look: Partial<TextLook> & { size: number },
): void {
  pen.text(slide[field], area, {
    ...(field === 'title'
      ? { font: pptxHeadingFont, color: palette.text }
      : { color: palette.muted }),
    html: slide[`${field}_html`],
    ...look,
    ...pptxTextOptions(slide[`${field}_style`]),
  });
}

/** Pill, title and subtitle in the upper left corner. */
export function addPptxSlideHeader(
  pen: PptxPen,
  slide: Slide,
  palette: PptxPalette,
  compact = false,
): void {
  const page = { pen, slide, palette };
  addSectionPill(pen, slide, palette, { x: 0.58, y: 0.42, otherwise: 'Content' });
  // The two boxes must not run into each other: the full title ends at 2.01 and its subtitle
  // begins at 2.02; the compact title ends at 1.54 and its subtitle begins at 1.62.
  addSlideText(
    page,
    'title',
    compact ? { x: 0.55, y: 0.82, w: 12, h: 0.72 } : { x: 0.55, y: 0.86, w: 6.4, h: 1.15 },
    { size: compact ? 30 : lengthFittedFontSize(slide.title, 38, 21), anchor: 'top' },
  );
  addSlideText(
    page,
    'subtitle',
    compact ? { x: 0.58, y: 1.62, w: 12, h: 0.44 } : { x: 0.58, y: 2.02, w: 6.1, h: 0.44 },
    {
      size: compact ? 13 : lengthFittedFontSize(slide.subtitle, 16, 10),
      anchor: compact ? 'top' : 'middle',
    },
  );
}
