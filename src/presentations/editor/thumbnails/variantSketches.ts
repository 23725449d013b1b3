/*
 * Holds sketches keyed by variant, for designs that differ from their layout's base sketch. The
 * table is partial: a variant without an entry falls back to the layout's sketch, and variants
 * found in the editorial or playful tables never get this far. Several variants share one list, so
 * editing such a list changes the thumbnails of them all. The lists are built once on loading, and
 * shapes are painted in list order.
 */
import type { SlideVariant } from '../../slides/layouts';
import {
  accentBar,
  type Area,
  bar,
  belowHeading,
  borderedRow,
  box,
  circle,
  columns,
  each,
  figure,
  grid,
  inset,
  line,
  middleBar,
  number,
  rows,
  ruleBefore,
  ruleBelow,
  type Shape,
  stage,
  stop,
  tile,
  titleBar,
} from './sketch';

const centered: Shape[] = [
  middleBar('accent', stage, 12, 0.16),
  middleBar('title', stage, 25, 0.8, 8),
  middleBar('line', stage, 41, 0.5),
  middleBar('fade', stage, 53, 0.25, 1.5),
];

const leftAligned: Shape[] = [
  accentBar(stage, 14, 0.16),
  bar('title', stage, 26, 0.75, 7),
  bar('title', stage, 38, 0.5, 7),
  line(stage, 53, 0.3),
];

/** A number with a light and a grey line. */
const entry = (area: Area, place: number): Shape[] => [
  number(area, place),
  bar('title', { ...area, x: area.x + 12, w: area.w - 12 }, 1, 0.9),
  line({ ...area, x: area.x + 12, w: area.w - 12 }, 7, 0.7),
];

function manifesto(): Shape[] {
  // The rule stands 6 to the left of the list, in the middle of the gap of 12. `entry` can be
  // passed to `each` as it is, because it takes an area and a place.
  const [text, list] = columns(stage, [1.35, 0.65], 12);
  return [
    accentBar(text!, 6, 0.2),
    bar('title', text!, 16, 1, 6),
    bar('title', text!, 26, 0.7, 6),
    line(text!, 40, 0.9),
    line(text!, 47, 0.6),
    bar('fade', text!, 58, 0.4, 1.5),
    ruleBefore({ ...list!, x: list!.x - 6 }),
    ...each(rows(inset(list!, 2), [1, 1, 1], 6), entry),
  ];
}

const framed: Shape[] = [
  box('accent-edge', { ...stage, x: 13, w: 136 }, 4),
  middleBar('title', stage, 26, 0.6, 7),
  middleBar('line', stage, 41, 0.4),
];

function dashboard(): Shape[] {
  // The area starts at 27 to clear the header and is 52 high, so it still ends at 79 with the
  // stage. The side panel gets a quarter of the width left after the gap, 32.5 of 130.
  const [list, side] = columns({ ...stage, y: 27, h: 52 }, [1.5, 0.5]);
  return [
    box('accent-edge', { x: 13, y: 11, w: 9, h: 9 }),
    bar('title', { ...stage, x: 27 }, 3, 0.35),
    bar('green', { ...stage, x: 129, w: 20 }, 1, 1, 7),
    ...each(rows(list!, [1, 1, 1, 1], 3), (row, k) => borderedRow(row, k, 'blue')),
    box('card', side!, 3),
    circle('accent-edge', side!.x + side!.w / 2, side!.y + 12, 6),
    figure({ x: side!.x + side!.w / 2 - 2.6, y: side!.y + 8 }, '4', { size: 9, tone: 'title' }),
    line(inset(side!, 5), 22),
    line(inset(side!, 5), 30, 0.7),
  ];
}

function textAndPanel(): Shape[] {
  const [text, panel] = columns(stage, [1, 1], 10);
  return [
    titleBar(text!, 18),
    line(text!, 32),
    line(text!, 40, 0.7),
    box('blue-edge', panel!, 4),
    ...each(rows(inset(panel!, 6), [1, 1, 1]), (row) => box('dark', row, 3)),
  ];
}

/**
 * The rows start 16 below the panel's top, under the title, and 21 less height leaves 5 free at
 * the bottom. A panel 68 high gives three rows of 13. `each` passes just area and place, so
 * `borderedRow` keeps its default tone.
 */
const numberedPanel = (panel: Area): Shape[] => [
  box('card', panel, 4),
  bar('title', inset(panel, 6), 0, 0.5, 4),
  ...each(rows({ ...inset(panel, 6), y: panel.y + 16, h: panel.h - 21 }, [1, 1, 1]), borderedRow),
];

function balanced(): Shape[] {
  // Taking 27 off both the top and the height keeps the rows ending with the panel beside them.
  // Both groups of rows count from 01 on their own.
  const [text, panel] = columns(stage, [1.08, 0.92], 8);
  return [
    titleBar(text!, 0, 0.9),
    titleBar(text!, 8, 0.6),
    line(text!, 18, 0.8),
    ...each(rows({ ...text!, y: text!.y + 27, h: text!.h - 27 }, [1, 1, 1], 3), borderedRow),
    ...numberedPanel(panel!),
  ];
}

function spotlight(): Shape[] {
  const [text, panel] = columns(stage, [1.25, 1], 8);
  // The 50 left under the title make two rows of 23 with a gap of 4. The wide tile is place 0 and
  // the two halves below continue with 1 and 2, shown as 01 to 03.
  const [wide, below] = rows({ ...text!, y: text!.y + 18, h: text!.h - 18 }, [1, 1]);
  return [
    titleBar(text!),
    line(text!, 10, 0.6),
    ...tile(wide!, 0),
    ...each(columns(below!, [1, 1], 4), (cell, k) => tile(cell, k + 1)),
    ...numberedPanel(panel!),
  ];
}

function stackedText(): Shape[] {
  // Only the entry is moved down by 4; the rule uses the original row and so stays at its bottom
  // edge.
  const [list, panel] = columns(stage, [0.9, 1.1], 8);
  return [
    ...each(rows(list!, [1, 1, 1]), (row, k) => [
      ...entry({ ...row, y: row.y + 4 }, k),
      ruleBelow(row),
    ]),
    ...numberedPanel(panel!),
  ];
}

/**
 * The rail's middle is 44.4 + 0.6 = 45, the height of the stops, and it is drawn first so that
 * they lie over it.
 */
const alternating: Shape[] = [
  box('line', { ...stage, y: 44.4, h: 1.2 }, 0),
  ...[0.07, 0.3, 0.55, 0.78].flatMap((part, k) => {
    // Parts are of the full drawing width of 160, not of the stage: 0.3 gives 48.
    const x = 160 * part;
    // Even places get their text above the rail and odd ones below. The height can be 0 because
    // bars read just position and width.
    const text = { x, y: k % 2 === 0 ? 20 : 58, w: 28, h: 0 };
    return [...stop(x + 6, 45, 6.5, k), bar('title', text, 0), line(text, 7, 0.7)];
  }),
];

const fourRows: Shape[] = each(rows(stage, [1, 1, 1, 1]), (row, k) => borderedRow(row, k));

/**
 * Makes two rows of `across` cards: 3 gives six cards 42 wide, 2 gives four cards 65.5 wide. The
 * line starts 8 above the card's bottom, as the inset adds 5 to `h - 13`.
 */
const blueCards = (across: number): Shape[] =>
  each(grid(stage, across, 2), (card) => [
    box('card', card, 3),
    box('blue', { x: card.x + 5, y: card.y + 5, w: 7, h: 7 }),
    line(inset(card, 5), card.h - 13, 0.8),
  ]);

const fourCards: Shape[] = each(
  columns({ ...belowHeading, y: 22, h: 46 }, [1, 1, 1, 1], 5),
  (card, k) => tile(card, k),
);

/**
 * The bars under it depend on this area: the upright one starts at its bottom, 11 + 18 = 29, and
 * is centred on the same 81.
 */
const root: Area = { x: 53, y: 11, w: 56, h: 18 };
const tree: Shape[] = [
  box('blue-edge', root, 3),
  middleBar('title', root, 7, 0.6),
  box('accent', { x: 80.4, y: 29, w: 1.2, h: 11 }, 0),
  box('accent', { x: 34, y: 40, w: 94, h: 1.2 }, 0),
  ...each(columns({ ...stage, y: 47, h: 32 }, [1, 1, 1]), (card) => [
    box('card', card, 3),
    line(inset(card, 6), 4),
  ]),
];

function orbit(): Shape[] {
  // The weights share 62, which makes the upper card 34.1 high and the lower ones 27.9. The upper
  // one is number 01 and the lower ones go on from 02.
  const [core, below] = rows(stage, [1.1, 0.9], 6);
  const inner = inset(core!, 6);
  return [
    box('accent-edge', core!, 4),
    number(inner, 0),
    titleBar({ ...inner, x: inner.x + 16, w: 70 }, 2),
    line({ ...inner, x: inner.x + 16, w: 70 }, 13, 0.7),
    circle('accent-edge', inner.x + inner.w - 10, core!.y + core!.h / 2, 8),
    ...each(columns(below!, [1, 1, 1], 5), (card, k) => [
      ...tile(card, k + 1),
      circle('accent-edge', card.x + card.w - 7, card.y + 7, 3),
    ]),
  ];
}

/**
 * Subtracting half the width centres each bar on the circle at 43: the bar of 26 runs from 30 to
 * 56. They step down by 8 from 35.
 */
const hub: Shape[] = [
  circle('blue-edge', 43, 45, 27),
  ...[26, 18, 10].map((width, k) =>
    bar('accent', { x: 43 - width / 2, y: 35, w: width, h: 0 }, k * 8),
  ),
  ...each(rows({ ...stage, x: 82, w: 67 }, [1, 1, 1, 1]), (row) => [
    bar('fade', row, row.h / 2 - 1, 0.15, 2),
    bar('blue', { ...row, x: row.x + 15, w: row.w - 15 }, row.h / 2 - 5, 0.35),
    line({ ...row, x: row.x + 15, w: row.w - 15 }, row.h / 2 + 1),
  ]),
];

/**
 * The gap of 24 leaves cards whose inner corners are about 17 from the centre. The circles have a
 * radius of 20 and reach over them, so they must come after the cards.
 */
const radial: Shape[] = [
  ...each(grid(stage, 2, 2, 24), (card) => [box('accent-edge', card, 3), line(inset(card, 6), 3)]),
  circle('dark', 81, 45, 20),
  circle('blue-edge', 81, 45, 20),
  bar('title', { x: 69, y: 43.5, w: 24, h: 0 }, 0),
];

/**
 * Cards and rail share the middle 45. The rail comes first and the cards are drawn over it, which
 * leaves it to join them across the gaps of 9.
 */
const pipeline: Shape[] = [
  box('blue', { ...stage, y: 44, h: 2 }, 1),
  ...each(columns({ ...stage, y: 27, h: 36 }, [1, 1, 1, 1], 9), (card) => [
    box('dark', card, 3),
    box('accent-edge', card, 3),
    line(inset(card, 5), 12),
  ]),
];

/**
 * The grid has six cells and the last is dropped, so the lower right stays empty. The bar from 44
 * to 46 lies in the gap between the rows, 42 to 48.
 */
const path: Shape[] = [
  box('fade', { ...stage, y: 44, h: 2 }, 1),
  ...each(grid(stage, 3, 2, 6).slice(0, 5), (card, k) => [
    box('card', card, 3),
    ...entry(inset(card, 5), k),
  ]),
];

/** Round the ring: the lower row runs back. */
const snakePlaces = [0, 1, 2, 5, 4, 3];
/**
 * Stops are placed from left to right in both rows, at 45, 81 and 117, while the label comes from
 * the milestone. Place 3, at the lower left, holds milestone 5 and shows 6. The heights 22 and 68
 * are the ring's top and bottom edges, and the corner of 23 is half its height, so its ends are
 * half circles.
 */
const snake: Shape[] = [
  box('accent-edge', { x: 20, y: 22, w: 122, h: 46 }, 23),
  ...snakePlaces.flatMap((milestone, place) =>
    stop(45 + (place % 3) * 36, place < 3 ? 22 : 68, 9, milestone),
  ),
];

function table(): Shape[] {
  // One head row and four body rows, each 11.2 high. The same weights and gap in both calls keep
  // the head cells above their columns.
  const [head, ...body] = rows(stage, [1, 1, 1, 1, 1], 3);
  return [
    ...each(columns(head!, [1, 1, 1], 3), (cell) => box('blue', cell)),
    ...each(
      body.flatMap((row) => columns(row, [1, 1, 1], 3)),
      (cell) => box('card', cell),
    ),
  ];
}

/** Designs that look unlike their layout's own sketch. */
export const variantSketches: Partial<Record<SlideVariant, readonly Shape[]>> = {
  centered_statement: centered,
  centered_commitment: centered,
  editorial_close: leftAligned,
  left_manifesto: manifesto(),
  framed_title: framed,
  dashboard_panel: dashboard(),
  action_split: textAndPanel(),
  kiosk_mock: textAndPanel(),
  balanced_split: balanced(),
  spotlight_grid: spotlight(),
  editorial_stack: stackedText(),
  alternating_timeline: alternating,
  process_lanes: fourRows,
  stacked_cases: fourRows,
  activity_feed: fourRows,
  layered_stack: fourRows,
  screen_grid: blueCards(3),
  status_board: blueCards(3),
  grid_cards: blueCards(3),
  metric_cards: blueCards(3),
  issue_cards: blueCards(3),
  quadrant: blueCards(2),
  horizontal_cards: fourCards,
  journey_strip: fourCards,
  case_cards: fourCards,
  feature_strip: fourCards,
  score_strip: fourCards,
  decision_tree: tree,
  impact_orbit: orbit(),
  hub_spoke: hub,
  radial_ideas: radial,
  pipeline,
  numbered_path: path,
  snake_path: snake,
  comparison_table: table(),
};
