/*
 * Turns a slide record into the plan it is drawn from: layout and variant first, then a list, a
 * visual and the reveal steps. Covers and closings can have only a list, a split slide can have
 * both parts, and other layouts have only a visual. Rows that hold a picture turn either part into
 * media, except in premium designs, which are planned before pictures are looked at. The steps
 * come last because they are built from the items planned here, so a change to which items are
 * kept also changes the steps.
 */
import { isRecord } from '../../foundation/isRecord';
import type { Slide, SlideEntry } from '../../foundation/records/presentation';
import {
  normalizeSlideLayout,
  premiumVariants,
  type SlideLayout,
  type SlideVariant,
  type VisualVariant,
} from './layouts';
import {
  combinedMediaRows,
  holdsPicture,
  itemImageUrl,
  slideMediaRows,
  type MediaRow,
} from './mediaRows';
import { maxVisualItems, pickSlideVariant } from './pickSlideVariant';
import { planSteps } from './planSteps';
import { fallbackItem, itemDetailText, slideDisplayItems, withText } from './slideItems';
import { parseSlideItem, plainText, slideItemLabel } from './slideItemText';
import type { PlannedItem, PlannedList, PlannedVisual, SlidePlan } from './slidePlan';

/**
 * Cuts the rows of a media part, whatever they hold, so a seventh row gets neither a place nor a
 * step.
 */
const mostPictures = 6;

/** Designs that show fewer items than their layout has room for. */
const shownItems: Partial<Record<SlideVariant, number>> = {
  process_lanes: 4,
  case_cards: 3,
  decision_tree: 4,
  hub_spoke: 4,
  score_strip: 5,
  impact_orbit: 5,
  comparison_table: 4,
  issue_cards: 4,
  quadrant: 4,
  horizontal_milestones: 5,
  alternating_timeline: 7,
};

/**
 * `ownDetail` stays empty where the entry has no detail, while `detail` may be borrowed from the
 * bullet at `position`. An entry that is plain text gets an empty record, so its fields can be
 * read without a check.
 */
function planItem(slide: Slide, entry: SlideEntry, position: number): PlannedItem {
  const parsed = parseSlideItem(entry);
  return {
    record: isRecord(entry) ? entry : {},
    title: parsed.title,
    ownDetail: parsed.detail,
    detail: itemDetailText(slide, entry, position, parsed),
    label: slideItemLabel(entry),
    imageUrl: itemImageUrl(entry),
  };
}

export const planItems = (slide: Slide, entries: SlideEntry[], limit = Infinity): PlannedItem[] =>
  entries.slice(0, limit).map((entry, position) => planItem(slide, entry, position));

const planMedia = (slide: Slide, rows: MediaRow[]) => ({
  kind: 'media' as const,
  items: planItems(
    slide,
    rows.map(({ item }) => item),
    mostPictures,
  ),
});

/** A list in running text shows both fields of an item as they stand, also where they say the same. */
function asWritten(planned: PlannedItem): PlannedItem {
  // For `{ title: 'Wait', content: 'wait' }` the parser drops the repeated detail; reading the
  // record again brings `wait` back. With only a content, that text moves from the title to
  // `ownDetail`.
  const title = plainText(planned.record.title);
  const content = plainText(planned.record.content);
  // The generator may have put its texts under other names.
  return title || content === planned.title ? { ...planned, title, ownDetail: content } : planned;
}

/**
 * One detail is not enough: `Goal: cut costs` among plain bullets gives false.
 */
export const hasInsightDetails = (items: SlideEntry[]): boolean =>
  items.filter((item) => parseSlideItem(item).detail !== '').length >= 2;

function planList(slide: Slide, layout: SlideLayout, variant: SlideVariant): PlannedList | null {
  const bullets = withText(slide.bullets);
  const bulletRows = slideMediaRows(slide, 'bullets');
  if (layout === 'split') {
    // Comes before the check for empty bullets, so rows with a picture are planned even where
    // `withText` leaves nothing.
    if (holdsPicture(bulletRows)) return planMedia(slide, bulletRows);
    if (bullets.length === 0) return null;
    const items = planItems(slide, bullets, 5);
    return variant === 'spotlight_grid' && hasInsightDetails(bullets)
      ? { kind: 'insights', items }
      : { kind: 'bullets', items: items.map(asWritten) };
  }
  if (layout !== 'cover' && layout !== 'closing') return null;

  const mediaRows = combinedMediaRows(slide);
  if (holdsPicture(mediaRows)) return planMedia(slide, mediaRows);
  const items =
    layout === 'cover'
      ? planItems(slide, withText(slide.visual_items), 6)
      : planItems(slide, bullets, 5);
  if (items.length === 0) return null;
  return { kind: layout === 'cover' ? 'highlights' : 'actions', items };
}

/**
 * Drops only null and the empty string; a record without any text still counts as an item.
 */
const isThere = (entry: SlideEntry): boolean => entry !== null && entry !== '';

/**
 * Takes the first field that has rows and never mixes the two; with neither, one fallback item
 * keeps the design from being empty.
 */
function planPremium(slide: Slide, limit: number): PlannedVisual {
  const cards = (['visual_items', 'bullets'] as const)
    .map((field) => slideMediaRows(slide, field).map(({ item }) => item))
    .find((items) => items.length > 0);
  return { kind: 'premium', items: planItems(slide, cards ?? [fallbackItem(slide)], limit) };
}

function planVisual(
  slide: Slide,
  layout: SlideLayout,
  variant: SlideVariant,
): PlannedVisual | null {
  if (layout === 'cover' || layout === 'closing') return null;
  const limit = maxVisualItems(layout, variant);
  if (premiumVariants.has(variant)) return planPremium(slide, limit);

  if (layout === 'split') {
    const rows = slideMediaRows(slide, 'visual_items');
    if (holdsPicture(rows)) return planMedia(slide, rows);
    const visuals = (slide.visual_items ?? []).filter(isThere);
    const bullets = (slide.bullets ?? []).filter(isThere);
    if (visuals.length > 0) return { kind: 'value', items: planItems(slide, visuals, 6) };
    if (hasInsightDetails(bullets)) {
      // The visual starts at the second bullet, so three bullets give it two items.
      return { kind: 'value', items: planItems(slide, bullets.slice(1), 6) };
    }
    const items = planItems(slide, slideDisplayItems(slide, 4)).map(asWritten);
    return { kind: 'fallback', items };
  }

  const mediaRows = combinedMediaRows(slide);
  if (holdsPicture(mediaRows)) return planMedia(slide, mediaRows);
  // A timeline has room for nine items: `alternating_timeline` cuts that to seven, while
  // `snake_path` has no entry in `shownItems` and keeps nine.
  const items = planItems(slide, slideDisplayItems(slide, shownItems[variant] ?? limit));
  // The kiosk needs a screen and a step: a single item serves as both.
  const isLonely = variant === 'kiosk_mock' && items.length === 1;
  return {
    kind: 'variant',
    // Composed layouts and premium designs were planned above.
    variant: variant as VisualVariant,
    items: isLonely ? [...items, ...items] : items,
  };
}

/** What a slide shows, in which order. Markup, panel, export and tests all read it from here. */
export function planSlide(slide: Slide, deckTitle = ''): SlidePlan {
  const layout = normalizeSlideLayout(slide.layout);
  // The title is the salt of the pick, so `getSlideFieldUsage` needs the same one to arrive at the
  // same variant.
  const variant = pickSlideVariant(slide, deckTitle);
  const list = planList(slide, layout, variant);
  const visual = planVisual(slide, layout, variant);
  const shown = { layout, variant, list, visual };
  return { ...shown, steps: planSteps(slide, shown) };
}
