/**
 * The designs of each layout. The first five never change, nor does their order: slides that name no
 * design are drawn with one of them, and stored decks would look different. New ones come after them,
 * each with rules of its own in `styles/`. Look at them with `npm run slides`.
 */
export const layoutVariants = {
  cover: [
    'centered_statement',
    'left_manifesto',
    'framed_title',
    'editorial_cover',
    'playful_poster',
  ],
  split: [
    'balanced_split',
    'editorial_stack',
    'spotlight_grid',
    'magazine_spread',
    'staggered_duo',
  ],
  workflow_cards: [
    'horizontal_cards',
    'process_lanes',
    'numbered_path',
    'editorial_rail',
    'playful_steps',
  ],
  screen_flow: ['kiosk_mock', 'screen_grid', 'journey_strip', 'product_spread', 'screen_collage'],
  branch_cards: ['case_cards', 'decision_tree', 'stacked_cases', 'case_spread', 'decision_tiles'],
  monitor_mock: [
    'dashboard_panel',
    'status_board',
    'activity_feed',
    'newsroom_board',
    'instrument_board',
  ],
  architecture_layers: [
    'hub_spoke',
    'layered_stack',
    'pipeline',
    'annotated_blueprint',
    'modular_blocks',
  ],
  idea_cards: [
    'grid_cards',
    'radial_ideas',
    'feature_strip',
    'editorial_index',
    'creative_moodboard',
  ],
  kpi_grid: ['metric_cards', 'score_strip', 'impact_orbit', 'metric_spread', 'stat_constellation'],
  comparison_table: [
    'comparison_table',
    'issue_cards',
    'quadrant',
    'editorial_duet',
    'playful_scorecard',
  ],
  timeline: [
    'snake_path',
    'horizontal_milestones',
    'alternating_timeline',
    'photo_chronicle',
    'stepped_journey',
  ],
  closing: [
    'action_split',
    'centered_commitment',
    'editorial_close',
    'editorial_endnote',
    'premium_finale',
  ],
} as const;

export type SlideLayout = keyof typeof layoutVariants;
export type SlideVariant = (typeof layoutVariants)[SlideLayout][number];

/** Those among which a slide that names none is given its design. */
export const automaticVariants = (layout: SlideLayout): readonly SlideVariant[] =>
  layoutVariants[layout].slice(0, 5);

/** Other words that a slide may carry for its layout. */
export const layoutAliases: Readonly<Record<string, SlideLayout>> = {
  flow: 'workflow_cards',
  workflow: 'workflow_cards',
  process: 'workflow_cards',
  screens: 'screen_flow',
  screen: 'screen_flow',
  ui: 'screen_flow',
  branches: 'branch_cards',
  branch: 'branch_cards',
  operations: 'monitor_mock',
  monitor: 'monitor_mock',
  architecture: 'architecture_layers',
  system: 'architecture_layers',
  ideas: 'idea_cards',
  idea: 'idea_cards',
  impact: 'kpi_grid',
  metrics: 'kpi_grid',
  matrix: 'comparison_table',
  table: 'comparison_table',
};

type ComposedLayout = 'cover' | 'split' | 'closing';

const composedLayouts: ReadonlySet<SlideLayout> = new Set<ComposedLayout>([
  'cover',
  'split',
  'closing',
]);

/** Layouts whose slides are mostly their visual, with a short text above it. */
export const visualFirstLayouts: ReadonlySet<SlideLayout> = new Set(
  (Object.keys(layoutVariants) as SlideLayout[]).filter((layout) => !composedLayouts.has(layout)),
);

/** From the fourth on, `PremiumVisual` draws all designs of a layout: only their rules differ. */
export const premiumVariants: ReadonlySet<SlideVariant> = new Set(
  Object.entries(layoutVariants).flatMap(([layout, variants]) =>
    layout === 'cover' || layout === 'closing' ? [] : variants.slice(3),
  ),
);

/** All other designs of the visual-first layouts: each has a visual of its own. */
export type VisualVariant = (typeof layoutVariants)[Exclude<SlideLayout, ComposedLayout>][
  | 0
  | 1
  | 2];

/** Serves for the names of layouts, variants and icons. */
export const normalizeVariantName = (name: string | null | undefined): string =>
  String(name ?? '')
    .toLowerCase()
    .replace(/[-\s]/g, '_');

/** The proper name of a layout; one that nobody knows stays what it is. */
export function resolveLayoutAlias(name: string | null | undefined): string {
  const normalized = normalizeVariantName(name || 'split');
  return (Object.hasOwn(layoutAliases, normalized) && layoutAliases[normalized]) || normalized;
}

export const isSlideLayout = (name: string): name is SlideLayout =>
  Object.hasOwn(layoutVariants, name);

export function normalizeSlideLayout(name: string | null | undefined): SlideLayout {
  const layout = resolveLayoutAlias(name);
  return isSlideLayout(layout) ? layout : 'split';
}
