import type { Slide } from '../../foundation/records/presentation';
import {
  automaticVariants,
  layoutVariants,
  normalizeSlideLayout,
  normalizeVariantName,
  premiumVariants,
  type SlideLayout,
  type SlideVariant,
} from './layouts';
import { slideDisplayItems } from './slideItems';
import { stableHash } from './stableHash';

const sixItemLayouts: ReadonlySet<SlideLayout> = new Set([
  'idea_cards',
  'kpi_grid',
  'comparison_table',
]);

/** The most items that the visual of a layout and variant has room for. */
export function maxVisualItems(layout: SlideLayout, variant: SlideVariant): number {
  if (layout === 'timeline') return 9;
  if (layout === 'split') return 5;
  const hasSix =
    sixItemLayouts.has(layout) || variant === 'numbered_path' || premiumVariants.has(variant);
  return hasSix ? 6 : 5;
}

/** How many items a design asks for; all others take any number. */
const itemRanges: Partial<
  Record<SlideLayout, Partial<Record<SlideVariant, { from?: number; to?: number }>>>
> = {
  timeline: {
    snake_path: { from: 6 },
    horizontal_milestones: { to: 5 },
    alternating_timeline: { from: 4, to: 7 },
  },
  branch_cards: { decision_tree: { from: 3 } },
  comparison_table: { quadrant: { from: 4 } },
};

export function variantFitsItemCount(
  layout: SlideLayout,
  variant: SlideVariant,
  itemCount: number,
): boolean {
  const { from = 0, to = Infinity } = itemRanges[layout]?.[variant] ?? {};
  return itemCount >= from && itemCount <= to;
}

/**
 * The design a slide is drawn with: the one it asks for if that suits its items, else one that its
 * own fields and the deck's title (the salt) decide, so that everybody sees the same.
 */
export function pickSlideVariant(slide: Slide, salt = ''): SlideVariant {
  const layout = normalizeSlideLayout(slide.layout);
  const variants: readonly SlideVariant[] = layoutVariants[layout];
  const itemCount = slideDisplayItems(slide, 12).length;
  const fits = (variant: SlideVariant) => variantFitsItemCount(layout, variant, itemCount);

  const requested = normalizeVariantName(slide.variant);
  const wanted = variants.find((variant) => variant === requested);
  if (wanted && fits(wanted)) return wanted;

  // Three designs of each layout suit any number of items.
  const fitting = automaticVariants(layout).filter(fits);
  const pick = (place: number) => fitting[place % fitting.length]!;
  if (layout === 'split') {
    return pick(stableHash(`${salt}:split`) + Math.max(0, (slide.index || 1) - 1));
  }
  return pick(
    stableHash([salt, layout, slide.type ?? '', slide.title ?? '', slide.index].join(':')),
  );
}
