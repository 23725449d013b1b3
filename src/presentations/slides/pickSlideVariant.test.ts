/*
 * Pins down the results that decide how a slide looks: the hash, the lists of automatic designs,
 * the reading of layout names, the chosen design, the fields it shows and the default transition.
 * The expected values are fixed on purpose, as stored decks rely on them. If one fails after a
 * change, slides that already exist would be drawn differently.
 */
import { expect, it } from 'vitest';
import type { Slide } from '../../foundation/records/presentation';
import {
  automaticVariants,
  layoutVariants,
  normalizeSlideLayout,
  type SlideLayout,
} from './layouts';
import { pickSlideVariant } from './pickSlideVariant';
import { getSlideFieldUsage } from './slideFieldUsage';
import { defaultSlideTransition } from './slideTransition';
import { stableHash } from './stableHash';

/**
 * `fields` is spread last, so a test can replace any default, even the index or the items.
 */
const slide = (layout: string, itemCount: number, fields: Partial<Slide> = {}): Slide => ({
  index: 4,
  layout,
  type: 'Plan',
  title: 'Roadmap',
  visual_items: Array.from({ length: itemCount }, (_, place) => `Item ${place}`),
  ...fields,
});

// Stored decks have chosen their designs by these numbers.
it('hashes as it always did', () => {
  // Each step multiplies by 31 and adds the character code: "abc" gives (97 * 31 + 98) * 31 + 99 =
  // 96354. The fourth value is above 2147483647, so the result must stay an unsigned 32-bit
  // number.
  const hashes = ['', 'a', 'abc', 'Demo:split', 'Demo:timeline:Plan:Roadmap:4'].map(stableHash);
  expect(hashes).toEqual([0, 97, 96354, 4139242211, 1879342919]);
});

// One more among them, or another order, and stored decks change their looks.
it('chooses by itself among the designs that each layout always had', () => {
  const layouts = Object.keys(layoutVariants) as SlideLayout[];
  // The names are joined in order, so a renamed, added or moved design changes the hash.
  // `toMatchObject` lets a new layout pass without an entry here.
  const hashes = layouts.map((layout) => [layout, stableHash(automaticVariants(layout).join())]);
  expect(Object.fromEntries(hashes)).toMatchObject({
    cover: 3603055952,
    split: 686205063,
    workflow_cards: 611603864,
    screen_flow: 366337719,
    branch_cards: 3176700240,
    monitor_mock: 3977878471,
    architecture_layers: 848823624,
    idea_cards: 1854397180,
    kpi_grid: 2629906452,
    comparison_table: 2815364645,
    timeline: 357436189,
    closing: 2439343521,
  });
});

// Spaces and hyphens become underscores and nothing is trimmed: " cover" turns into "_cover",
// which is no layout. "constructor" guards the lookups against names that every object inherits.
it.each([
  ['Flow', 'workflow_cards'],
  ['work-flow', 'split'],
  ['Comparison Table', 'comparison_table'],
  ['Kpi-Grid', 'kpi_grid'],
  [' cover', 'split'],
  ['constructor', 'split'],
  [undefined, 'split'],
])('reads the layout "%s" as %s', (name, layout) => {
  expect(normalizeSlideLayout(name)).toBe(layout);
});

it('gives the split slides of a deck one design after the other', () => {
  const variants = [1, 2, 3, 4, 5, 6].map((index) =>
    pickSlideVariant(slide('split', 1, { index }), 'Demo'),
  );
  // The results follow the index modulo 5: index 5 comes back to the first design of the list, and
  // index 6 to the second.
  expect(variants).toEqual([
    'editorial_stack',
    'spotlight_grid',
    'magazine_spread',
    'staggered_duo',
    'balanced_split',
    'editorial_stack',
  ]);
});

// A wish counts only if the design suits the number of items. Six items don't get the milestones
// and end up with the same design as a slide that asks for none.
it.each([
  ['timeline', 6, null, 'stepped_journey'],
  ['timeline', 6, 'Horizontal-Milestones', 'stepped_journey'],
  ['timeline', 6, 'alternating timeline', 'alternating_timeline'],
  ['timeline', 8, 'snake_path', 'snake_path'],
  ['branch_cards', 3, 'decision_tree', 'decision_tree'],
  ['comparison_table', 4, 'quadrant', 'quadrant'],
])('draws a %s of %i items that asks for %s as %s', (layout, itemCount, variant, expected) => {
  expect(pickSlideVariant(slide(layout, itemCount, { variant }), 'Demo')).toBe(expected);
});

it('never chooses a design that has no room for the items', () => {
  // Two hundred deck names vary the choice enough for every permitted design to turn up, so
  // comparing whole sets also catches one that is never chosen. For a timeline "quadrant" is no
  // valid wish and is ignored; for a comparison table it is one, yet three items must not get it.
  const chosen = (layout: string, itemCount: number) =>
    new Set(
      Array.from({ length: 200 }, (_, deck) =>
        pickSlideVariant(slide(layout, itemCount, { variant: 'quadrant' }), `Deck ${deck}`),
      ),
    );
  // Taken apart by place, so these names hold only while the order of the timeline designs stays
  // the same.
  const [snake, milestones, alternating, ...others] = automaticVariants('timeline');
  expect(chosen('timeline', 8)).toEqual(new Set([snake, ...others]));
  expect(chosen('timeline', 0)).toEqual(new Set([milestones, ...others]));
  expect(chosen('timeline', 6)).toEqual(new Set([snake, alternating, ...others]));
  expect(chosen('comparison_table', 3)).not.toContain('quadrant');
});

it.each([
  ['cover', null, false, false],
  ['closing', null, true, false],
  ['split', null, true, true],
  ['kpi_grid', 'metric_cards', false, false],
  ['monitor_mock', 'dashboard_panel', false, true],
  ['monitor_mock', 'status_board', true, false],
  ['comparison_table', 'comparison_table', true, false],
  ['idea_cards', 'radial_ideas', true, true],
])('%s / %s shows bullets: %s, visual title: %s', (layout, variant, bullets, visualTitle) => {
  // Usage depends on the design and not just on the layout: `dashboard_panel` shows the visual
  // title without bullets, `status_board` the reverse.
  expect(getSlideFieldUsage(slide(layout, 4, { variant }))).toEqual({ bullets, visualTitle });
});

it('chooses the same transition for the same slide', () => {
  // The two workflow slides differ in their index alone, 4 and 3, and still get different
  // transitions.
  const split = slide('split', 1, { index: 2, type: '', title: 'Overview' });
  const flow = slide('workflow_cards', 1);
  const transitions = [
    defaultSlideTransition(split, 'split', 'balanced_split'),
    defaultSlideTransition(flow, 'workflow_cards', 'process_lanes'),
    defaultSlideTransition({ ...flow, index: 3 }, 'workflow_cards', 'process_lanes'),
  ];
  expect(transitions).toEqual(['concave', 'convex', 'slide']);
});
