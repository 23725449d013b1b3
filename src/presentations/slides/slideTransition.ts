/*
 * Picks a slide's default transition and its speed from layout and variant, using the slide's
 * number, type and title for some layouts. Nothing is random, so the same slide gets the same
 * answer on every render.
 */
import type { Slide } from '../../foundation/records/presentation';
import type { SlideLayout, SlideVariant } from './layouts';
import { stableHash } from './stableHash';

const mixedTransitions = ['fade', 'zoom', 'convex', 'concave', 'slide'];

/** How a slide comes in when its design doesn't say: neighbours differ, a deck stays the same. */
export function defaultSlideTransition(
  slide: Slide,
  layout: SlideLayout,
  variant: SlideVariant,
): string {
  // A missing number or 0 counts as 1, hence as odd.
  const index = slide.index || 1;
  const isEven = index % 2 === 0;
  switch (layout) {
    case 'cover':
      return 'zoom';
    case 'closing':
      return 'fade';
    case 'timeline':
      return variant === 'snake_path' ? 'convex' : 'slide';
    case 'workflow_cards':
    case 'screen_flow':
      return isEven ? 'convex' : 'slide';
    case 'architecture_layers':
      return 'concave';
    case 'branch_cards':
    case 'comparison_table':
      return isEven ? 'concave' : 'convex';
    case 'idea_cards':
    case 'kpi_grid':
      return isEven ? 'zoom' : 'fade';
    case 'split':
    case 'monitor_mock': {
      // Every part of the key matters: a new title or number may bring another transition. The
      // remainder of the hash by the list's length is always a valid place in the list.
      const key = [layout, variant, slide.type ?? '', slide.title ?? '', index].join(':');
      return mixedTransitions[stableHash(key) % mixedTransitions.length]!;
    }
  }
}

export function transitionSpeed(layout: SlideLayout, variant: SlideVariant): string {
  // Tested first, so snake_path is slow whatever its layout.
  if (layout === 'cover' || layout === 'closing' || variant === 'snake_path') return 'slow';
  return layout === 'workflow_cards' || layout === 'screen_flow' ? 'fast' : 'default';
}
