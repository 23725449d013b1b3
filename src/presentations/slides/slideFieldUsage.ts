import type { Slide } from '../../foundation/records/presentation';
import { normalizeSlideLayout, type SlideLayout, type SlideVariant } from './layouts';
import { pickSlideVariant } from './pickSlideVariant';
import { withText } from './slideItems';
import { parseSlideItem, slideItemLabel } from './slideItemText';

/** Which of a slide's optional texts can be seen on it; the others only help the presenter. */
export type SlideFieldUsage = { bullets: boolean; visualTitle: boolean };

const headedVariants: ReadonlySet<SlideVariant> = new Set([
  'decision_tree',
  'dashboard_panel',
  'activity_feed',
  'hub_spoke',
  'radial_ideas',
]);

/** Whether one of the first items has no detail, so that its card borrows a bullet. */
export const visualItemsLackDetail = (slide: Slide, limit: number): boolean =>
  withText(slide.visual_items)
    .slice(0, limit)
    .some((item) => parseSlideItem(slideItemLabel(item)).detail === '');

const borrowingCardsByLayout: Partial<Record<SlideLayout, number>> = {
  monitor_mock: 0,
  kpi_grid: 0,
  idea_cards: 6,
  comparison_table: 4,
  timeline: 9,
};

const borrowingCardsByVariant: Partial<Record<SlideVariant, number>> = {
  status_board: 5,
  activity_feed: 5,
  horizontal_milestones: 5,
  alternating_timeline: 7,
};

/** How many cards of a design borrow a bullet where they have no detail. */
const borrowingCards = (layout: SlideLayout, variant: SlideVariant): number =>
  borrowingCardsByVariant[variant] ?? borrowingCardsByLayout[layout] ?? 5;

export function getSlideFieldUsage(slide: Slide, salt = ''): SlideFieldUsage {
  const layout = normalizeSlideLayout(slide.layout);
  if (layout === 'cover') return { bullets: false, visualTitle: false };
  if (layout === 'closing') return { bullets: true, visualTitle: false };
  if (layout === 'split') return { bullets: true, visualTitle: true };
  const variant = pickSlideVariant(slide, salt);
  const bullets =
    withText(slide.visual_items).length === 0 ||
    variant === 'comparison_table' ||
    visualItemsLackDetail(slide, borrowingCards(layout, variant));
  return { bullets, visualTitle: headedVariants.has(variant) };
}
