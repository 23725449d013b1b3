/*
 * Draws slides whose items form a visual, such as a grid, a timeline, branches or a table, onto
 * PowerPoint pages. Each exported function takes one page, puts the header on it, gets its items
 * from slideCardItems, works out their boxes and hands these to the pen or the card helpers.
 * Positions are plain slide coordinates, so a number changed in one box has to be checked against
 * its neighbours. Panels, frames and circles are drawn before the texts that stand on them, and
 * that order has to stay.
 */
import { isPhrase, itemFigure } from '../slides/parseMetric';
import { planItems } from '../slides/planSlide';
import { slideLabels } from '../slides/slideLabels';
import { withText } from '../slides/slideItems';
import type { PlannedItem } from '../slides/slidePlan';
import { badgeOf, slideCardItems, spread } from './pageItems';
import {
  addPptxCard,
  addPptxCardFrame,
  addPptxLineList,
  numberedCard,
  type PptxCard,
} from './pptxCard';
import { addPptxSlideHeader, addSlideText } from './pptxHeader';
import type { Box, TextLook } from './pptxLook';
import type { PptxPage } from './pptxPage';
import { hasBoxStyle, itemTextLook, pptxTextOptions } from './pptxTextStyle';

const columnGap = 0.22;

/**
 * The pair is read by palette: the first number on a light one, the second on a dark one. The
 * outline is the same on both.
 */
type PanelOptions = { transparency: [light: number, dark: number]; outline: number };

function addPanel({ pen, palette }: PptxPage, area: Box, { transparency, outline }: PanelOptions) {
  pen.box(area, {
    fill: {
      color: palette.surfaceStrong,
      transparency: transparency[palette.isLight ? 0 : 1],
    },
    line: { color: palette.border, transparency: outline },
  });
}

/**
 * The size is required here because addHeading has no default for it, unlike the titles and
 * details of items.
 */
type Look = Partial<TextLook> & { size: number };

/** The heading of the visual, else the slide's own title, each with its formats. */
function addHeading({ pen, slide, palette }: PptxPage, area: Box, look: Look) {
  // Text and html are picked as a pair, so the formats of one title can't land on the words of the
  // other.
  const [text, html] = slide.visual_title
    ? [slide.visual_title, slide.visual_title_html]
    : [slide.title, slide.title_html];
  const style = pptxTextOptions(slide.visual_title_style);
  // The later spread wins: the caller's look may replace the bold and the color, and what
  // visual_title_style sets replaces both.
  pen.text(text, area, { bold: true, color: palette.text, html, ...look, ...style });
}

function addItemTitle(
  { pen, palette }: PptxPage,
  item: PlannedItem,
  area: Box,
  look: Partial<TextLook>,
) {
  pen.text(item.title, area, itemTextLook(item.record, 'title', palette, { size: 11, ...look }));
}

type DetailLook = Partial<TextLook> & { text?: string };

/**
 * A text that is passed in replaces the item's detail, an empty one too, since the default steps
 * in for undefined alone. The look still comes from the item's content style.
 */
function addItemDetail(
  { pen, palette }: PptxPage,
  item: PlannedItem,
  area: Box,
  { text = item.detail, ...look }: DetailLook,
) {
  pen.text(text, area, itemTextLook(item.record, 'content', palette, { size: 9.3, ...look }));
}

/** A figure is what people are to remember. */
const figureSize = 28;
const phraseSize = 16;

function metricCard(item: PlannedItem, position: number): PptxCard {
  const { value, label } = itemFigure(item, badgeOf(position));
  // A value made of words needs more width than a number, so it is set at 16 and not at 28.
  const titleSize = isPhrase(value) ? phraseSize : figureSize;
  return { title: value, titleSize, detail: label, item, center: true };
}

/** Its detail may be borrowed. */
const visualCard = (item: PlannedItem, position: number): PptxCard => ({
  ...numberedCard(item, position),
  detail: item.detail,
});

/** Steps, screens, ideas and figures. */
export function addPptxCardGrid(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  const isMetric = plan.layout === 'kpi_grid';
  const limit = isMetric || plan.layout === 'idea_cards' ? 6 : 5;
  addPptxSlideHeader(pen, slide, palette, true);
  const items = slideCardItems(slide, plan, limit);
  // Up to four items share one row; from five on there are three columns. Five items give w = (12
  // - 0.44) / 3 = 3.853. With no items the width would be Infinity, but then the loop below
  // doesn't run.
  const columns = items.length <= 4 ? items.length : 3;
  const w = (12 - columnGap * (columns - 1)) / columns;
  const h = items.length > columns ? 1.25 : 1.75;
  const top = isMetric ? 2.35 : 2.55;
  for (const [position, item] of items.entries()) {
    // Of five idea cards the last, at position 4, lands in column 1 and row 1: x = 0.65 + 4.073 =
    // 4.723 and y = 2.55 + 1.5 = 4.05.
    const x = 0.65 + (position % columns) * (w + columnGap);
    const y = top + Math.floor(position / columns) * (h + 0.25);
    const card = isMetric ? metricCard(item, position) : visualCard(item, position);
    addPptxCard(pen, { x, y, w, h }, palette, card);
  }
}

const mostMilestones = 5;
/** Its ends leave room for the texts of the first and the last milestone. */
const axis = { x: 1.6, w: 10.1 };

/** Milestones on a line; more of them than it can hold become a grid of cards. */
export function addPptxTimelineSlide(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  const items = slideCardItems(slide, plan, mostMilestones);
  // Has to come before the header below: the grid draws its own, and the slide would carry two.
  if (items.length > mostMilestones) {
    addPptxCardGrid(page);
    return;
  }
  addPptxSlideHeader(pen, slide, palette, true);
  pen.line(axis.x, 3.45, axis.w, palette.isLight ? palette.border : '668196', 5);
  // Five items give 10.1 / 4 = 2.525, so the centers are 1.6, 4.125, 6.65, 9.175 and 11.7, and
  // frames 2.24 wide don't touch. A single item gets step 0, which avoids a division by zero and
  // puts it at the left end.
  const step = items.length > 1 ? axis.w / (items.length - 1) : 0;
  for (const [position, item] of items.entries()) {
    const center = axis.x + step * position;
    const { style } = item.record;
    if (hasBoxStyle(style)) {
      addPptxCardFrame(pen, { x: center - 1.12, y: 3.73, w: 2.24, h: 1.22 }, palette, style);
    }
    // Filled with the background color so that the line doesn't run through the number. It
    // therefore comes after the line and before the badge.
    pen.ellipse(
      { x: center - 0.23, y: 3.22, w: 0.46, h: 0.46 },
      { fill: { color: palette.bg }, line: { color: palette.accent, width: 2 } },
    );
    pen.text(
      badgeOf(position),
      { x: center - 0.17, y: 3.4, w: 0.34, h: 0.1 },
      { size: 8, bold: true, color: palette.accent, align: 'center', margin: 0 },
    );
    addItemTitle(page, item, { x: center - 1, y: 3.8, w: 2, h: 0.28 }, { align: 'center' });
    addItemDetail(
      page,
      item,
      { x: center - 1.05, y: 4.17, w: 2.1, h: 0.42 },
      { size: 8.2, align: 'center' },
    );
  }
}

/** A question in a circle, and a card for each answer. */
export function addPptxBranchSlide(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  addPptxSlideHeader(pen, slide, palette, true);
  pen.ellipse(
    { x: 0.75, y: 3, w: 2.4, h: 2.4 },
    {
      fill: { color: palette.surfaceStrong, transparency: palette.isLight ? 2 : 8 },
      line: { color: palette.border, transparency: 15 },
    },
  );
  addHeading(page, { x: 1, y: 3.72, w: 1.9, h: 0.48 }, { size: 15, align: 'center' });
  addSlideText(
    page,
    'subtitle',
    { x: 1.05, y: 4.45, w: 1.8, h: 0.35 },
    { size: 8, align: 'center' },
  );
  const items = slideCardItems(slide, plan, 5);
  const rows = spread(items.length, { from: 2.05, to: 6.85, step: 0.92, size: 0.72 });
  for (const [position, item] of items.entries()) {
    const { start: y, size: h } = rows[position]!; // as many rows as items
    // The badge stands after the spread, so it replaces one that visualCard may bring.
    addPptxCard(pen, { x: 3.65, y, w: 8.8, h }, palette, {
      ...visualCard(item, position),
      badge: `${slideLabels(slide).case} ${badgeOf(position)}`,
    });
  }
}

/** A screen with one line for each item, and their number at its side. */
export function addPptxMonitorSlide(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  addPptxSlideHeader(pen, slide, palette, true);
  addPanel(page, { x: 0.62, y: 2.35, w: 11.85, h: 3.75 }, { transparency: [1, 4], outline: 20 });
  addHeading(page, { x: 0.95, y: 2.62, w: 7, h: 0.28 }, { size: 14 });
  pen.text(
    slideLabels(slide).live,
    { x: 10.92, y: 2.58, w: 0.9, h: 0.23 },
    {
      size: 8,
      bold: true,
      color: palette.isLight ? 'FFFFFF' : 'D1FAE5',
      align: 'center',
      fill: { color: palette.isLight ? '0F766E' : '064E3B' },
      margin: 0.02,
      radius: 0.1,
    },
  );
  pen.line(0.95, 3.03, 10.95, palette.border, 0.8);
  const items = slideCardItems(slide, plan, 5);
  // With five items the last line starts at 3.23 + 4 × 0.47 = 5.11 and ends at 5.47, above the
  // panel's lower edge at 6.1. The lines end at x 9.2, just left of the card at 9.42.
  addPptxLineList(pen, items, palette, {
    from: { x: 0.95, y: 3.23, w: 8.25, h: 0.36 },
    step: 0.47,
    strong: true,
  });
  // Counts the items listed on this page, not those stored in the slide.
  addPptxCard(pen, { x: 9.42, y: 3.28, w: 2.35, h: 2.2 }, palette, {
    title: String(items.length),
    titleSize: figureSize,
    detail: slide.subtitle || slide.visual_title || slide.title,
    strong: true,
    center: true,
  });
}

/** The parts of a system side by side. */
export function addPptxArchitectureSlide(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  addPptxSlideHeader(pen, slide, palette, true);
  const items = slideCardItems(slide, plan, 4);
  // Four columns take 3 × 3.05 + 2.75 = 11.9, exactly the span from 0.7 to 12.6. A wider card or
  // step no longer fits four.
  const columns = spread(items.length, { from: 0.7, to: 12.6, step: 3.05, size: 2.75 });
  for (const [position, item] of items.entries()) {
    const { start: x, size: w } = columns[position]!; // as many columns as items
    addPptxCard(pen, { x, y: 2.55, w, h: 2.25 }, palette, {
      ...visualCard(item, position),
      badge: slideLabels(slide).layerLabels[position] ?? badgeOf(position),
    });
    // Lies inside the card, whose lower edge is at 4.8, so it is drawn after the card.
    pen.line(x + 0.2, 4.62, w * 0.8, palette.accent, 2);
  }
}

/**
 * A table of three columns: the item's title, its own text, and a remark from the slide's bullets.
 */
export function addPptxComparisonSlide(page: PptxPage): void {
  const { pen, slide, plan, palette } = page;
  addPptxSlideHeader(pen, slide, palette, true);
  const items = slideCardItems(slide, plan, 4);
  addPanel(page, { x: 0.7, y: 2.35, w: 11.95, h: 3.9 }, { transparency: [1, 5], outline: 15 });
  const bullets = planItems(slide, withText(slide.bullets));
  // The columns start about 3.983 apart, so headings 3.683 wide leave a gap of 0.3. The cells
  // below are narrower still, at 3.5.
  const columns = [0.9, 4.883, 8.867] as const;
  for (const [position, x] of columns.entries()) {
    pen.text(
      slideLabels(slide).table[position],
      { x, y: 2.57, w: 3.683, h: 0.3 },
      { size: 11, bold: true, color: palette.text },
    );
  }
  const rows = spread(items.length, { from: 2.99, to: 6.2, step: 0.74, size: 0.74 });
  for (const [position, item] of items.entries()) {
    const { start: top, size: height } = rows[position]!; // as many rows as items
    // Keeps a frame clear of the lines between the rows: a row 0.74 high leaves 0.66 for the cell.
    const cell = { y: top + 0.04, h: height - 0.08 };
    const { style } = item.record;
    if (hasBoxStyle(style)) {
      addPptxCardFrame(pen, { x: 0.78, ...cell, w: 11.79 }, palette, style, true);
    }
    pen.line(0.7, top, 11.95, palette.border, 0.5);
    addItemTitle(page, item, { x: columns[0], w: 3.5, ...cell }, { size: 10.5 });
    const own = item.ownDetail || item.label;
    addItemDetail(page, item, { x: columns[1], w: 3.5, ...cell }, { text: own });
    // Bullets are matched to items by position, not by content. Where there are fewer bullets than
    // items, the item's own label fills the cell. Label and html come from the same source, so
    // they have to change together.
    const remark = bullets[position] ?? item;
    pen.text(
      remark.label,
      { x: columns[2], w: 3.5, ...cell },
      { size: 9.3, color: palette.muted, html: remark.record.content_html },
    );
  }
}
