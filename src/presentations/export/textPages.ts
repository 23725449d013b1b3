/*
 * Draws the pages made mainly of text: cover, closing page and split page, and also the page that
 * gives its room to pictures. Each function places its heading texts first, then its items. Cover,
 * closing and split pages ask whether the items hold a picture: if so, they go to the image grid,
 * otherwise they become cards or lines. The grid shows six items at most, while the card loops
 * draw every item. Boxes are fixed positions in inches, so moving one means checking its
 * neighbours.
 */
import { holdsPicture } from '../slides/mediaRows';
import type { PlannedItem } from '../slides/slidePlan';
import { valueHeading } from '../slides/slideHeadings';
import { slideImageItems, spread } from './pageItems';
import { addPptxCard, addPptxLineList, numberedCard } from './pptxCard';
import { addPptxPill, addPptxSlideHeader, addSectionPill, addSlideText } from './pptxHeader';
import { addPptxImageGrid } from './pptxImageGrid';
import { type Box, pptxHeadingFont } from './pptxLook';
import type { PptxPage } from './pptxPage';
import { pptxTextOptions } from './pptxTextStyle';
import { lengthFittedFontSize } from './textSize';

const pageWidth = 13.333;
const cardGap = 0.18;

type CoverPlan = { title: Box; titleSize: number; subtitleTop: number; lineTop: number };

/** The more there is below the title, the less room is left for it. */
const coverPlans = {
  bare: {
    title: { x: 2.75, y: 2.05, w: 7.85, h: 0.85 },
    titleSize: 42,
    subtitleTop: 3.05,
    lineTop: 4,
  },
  filled: {
    title: { x: 2.75, y: 1.88, w: 7.85, h: 1.05 },
    titleSize: 37,
    subtitleTop: 3,
    lineTop: 3.72,
  },
  crowded: {
    title: { x: 2.75, y: 1.68, w: 7.85, h: 0.95 },
    titleSize: 33,
    subtitleTop: 2.7,
    lineTop: 3.34,
  },
} satisfies Record<string, CoverPlan>;

/** Rows of two or three cards, each row in the middle of the page. */
function addCoverCards({ pen, palette }: PptxPage, items: PlannedItem[], isCrowded: boolean): void {
  // Four cards stand two by two, as three and one would look uneven. An empty list gives 0 here,
  // but then the loop never runs.
  const perRow = items.length === 4 ? 2 : Math.min(3, items.length);
  const top = isCrowded ? 3.72 : 4.15;
  const height = isCrowded ? 0.82 : 1.18;
  for (const [position, item] of items.entries()) {
    const row = Math.floor(position / perRow);
    const column = position % perRow;
    // The last row may be shorter and is centred by its own count. With five cards the second row
    // holds two: it is 8.1 wide, each card 3.96, and the first starts at about 2.62.
    const inRow = Math.min(perRow, items.length - row * perRow);
    const rowWidth = [4.5, 8.1, 11.7][inRow - 1] ?? 11.7;
    const w = (rowWidth - cardGap * (inRow - 1)) / inRow;
    const x = (pageWidth - rowWidth) / 2 + column * (w + cardGap);
    addPptxCard(
      pen,
      { x, y: top + row * (height + 0.16), w, h: height },
      palette,
      numberedCard(item, position),
    );
  }
}

export function addPptxCoverSlide(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  const items = plan.list?.items ?? [];
  // From four items on, the title gets smaller and everything below it moves up, to make room for
  // a second row.
  const isCrowded = items.length > 3;
  const filled = isCrowded ? coverPlans.crowded : coverPlans.filled;
  const places = items.length > 0 ? filled : coverPlans.bare;
  // The wording is fixed, but the slide's type_html and type_style still apply, as they do for the
  // section pill on other pages.
  addPptxPill(pen, 'Velmio Presentation', palette, {
    x: 5.55,
    y: 1.28,
    width: 2.25,
    style: slide.type_style,
    html: slide.type_html,
  });
  // The largest title size depends on what follows: 42 points with no items, 37 with up to three
  // and 33 with more.
  addSlideText(page, 'title', places.title, {
    size: lengthFittedFontSize(slide.title, places.titleSize, 24),
    align: 'center',
  });
  addSlideText(
    page,
    'subtitle',
    { x: 2.25, y: places.subtitleTop, w: 8.85, h: 0.42 },
    { size: lengthFittedFontSize(slide.subtitle, 16, 11), align: 'center' },
  );
  pen.line(4.75, places.lineTop, 3.85, palette.accent, 2);
  if (!holdsPicture(items)) {
    addCoverCards(page, items, isCrowded);
    return;
  }
  // Both areas begin about 0.3 inch below the accent line, at 3.34 or 3.72, and end near 6.4.
  const room = isCrowded ? { y: 3.68, h: 2.72 } : { y: 4.02, h: 2.35 };
  addPptxImageGrid(pen, items, { x: 0.78, w: 11.77, ...room }, palette);
}

export function addPptxClosingSlide(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  addSectionPill(pen, slide, palette, { x: 0.65, y: 1.35, otherwise: 'Closing' });
  addSlideText(
    page,
    'title',
    { x: 0.65, y: 2.05, w: 5.65, h: 1.15 },
    { size: lengthFittedFontSize(slide.title, 38, 24) },
  );
  addSlideText(page, 'subtitle', { x: 0.65, y: 3.25, w: 5.1, h: 0.45 }, { size: 16 });
  pen.line(0.65, 4.25, 4.35, palette.accent, 2);
  // The heading texts end at 6.3 across, so the items have the right side to themselves, from 6.75
  // as pictures or from 7 as cards.
  const items = plan.list?.items ?? [];
  if (holdsPicture(items)) {
    addPptxImageGrid(pen, items, { x: 6.75, y: 1.35, w: 5.65, h: 5.25 }, palette);
    return;
  }
  for (const [position, item] of items.entries()) {
    // Cards of 0.62 at steps of 0.82 leave 0.2 between them; the fifth ends at 5.35.
    addPptxCard(pen, { x: 7, y: 1.45 + 0.82 * position, w: 5.25, h: 0.62 }, palette, {
      ...numberedCard(item, position),
      strong: true,
    });
  }
}

/** What is at stake on the left, what it is worth in a panel on the right. */
export function addPptxSplitSlide({ pen, slide, plan, palette }: PptxPage): void {
  // The full header is needed here, not the compact one: its title is 6.4 wide and ends at 6.95,
  // just before the panel at 7.1, where a compact title would run across it.
  addPptxSlideHeader(pen, slide, palette);
  const points = plan.list?.items ?? [];
  if (holdsPicture(points)) {
    addPptxImageGrid(pen, points, { x: 0.58, y: 2.78, w: 6, h: 3.65 }, palette);
  } else {
    // Lines of 0.5 at steps of 0.68 leave 0.18 between them, and they end at 6.58, left of the
    // panel.
    addPptxLineList(pen, points, palette, { from: { x: 0.58, y: 3, w: 6, h: 0.5 }, step: 0.68 });
  }

  // The panel has to come before its heading, rule and values, or it would lie over them.
  pen.box(
    { x: 7.1, y: 1.35, w: 5.65, h: 4.75 },
    {
      fill: { color: palette.surfaceStrong, transparency: palette.isLight ? 4 : 8 },
      line: { color: palette.border, transparency: palette.isLight ? 2 : 22 },
    },
  );
  // The slide's own style is spread last and so overrides the size, font and colour given here.
  pen.text(
    valueHeading(slide),
    { x: 7.45, y: 1.82, w: 4.8, h: 0.54 },
    {
      size: 25,
      font: pptxHeadingFont,
      bold: true,
      color: palette.text,
      html: slide.visual_title_html,
      ...pptxTextOptions(slide.visual_title_style),
    },
  );
  pen.line(7.45, 2.45, 1.85, palette.accent);
  const values = plan.visual?.items ?? [];
  if (holdsPicture(values)) {
    addPptxImageGrid(pen, values, { x: 7.35, y: 2.65, w: 4.95, h: 3.12 }, palette);
    return;
  }
  // The range from 2.72 to 5.9 keeps the cards below the rule at 2.45 and inside the panel, which
  // ends at 6.1.
  const rows = spread(values.length, { from: 2.72, to: 5.9, step: 0.75, size: 0.58 });
  for (const [position, item] of values.entries()) {
    const { start: y, size: h } = rows[position]!; // as many rows as items
    addPptxCard(pen, { x: 7.45, y, w: 4.75, h }, palette, {
      ...numberedCard(item, position),
      strong: true,
    });
  }
}

/** Any page that is mostly its visual, once there are pictures to be shown. */
export function addPptxImageSlide({ pen, slide, palette }: PptxPage): void {
  // The compact header keeps title and subtitle above 2.06, which leaves the grid nearly the full
  // width and height from 2.3 down.
  addPptxSlideHeader(pen, slide, palette, true);
  // These items are gathered from the slide itself, not from the plan that the other pages use.
  addPptxImageGrid(pen, slideImageItems(slide), { x: 0.65, y: 2.3, w: 12, h: 4.35 }, palette);
}
