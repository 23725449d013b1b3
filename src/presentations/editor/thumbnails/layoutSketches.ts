/*
 * Draws the base sketch of each layout, which also stands in when a variant has no drawing of its
 * own. Some sketches put a heading bar on top and arrange cards in the area below it; others
 * divide the whole stage. The lists are built once on loading and shared. Order matters within a
 * list: a card comes before its contents, because later shapes are painted on top.
 */
import type { SlideLayout } from '../../slides/layouts';
import {
  bar,
  belowHeading,
  box,
  circle,
  columns,
  each,
  figure,
  grid,
  heading,
  inset,
  line,
  middleBar,
  number,
  rows,
  type Shape,
  stage,
  stop,
  type Tone,
} from './sketch';

const cover: Shape[] = [
  middleBar('accent', stage, 8, 0.16),
  middleBar('title', stage, 19, 0.8, 7),
  middleBar('title', stage, 31, 0.6, 7),
  middleBar('line', stage, 45, 0.4),
  middleBar('fade', stage, 56, 0.5, 1.2),
];

function split(): Shape[] {
  // The unit is (136 - 8) / 2 = 64, which makes the text 58.88 wide and the card 69.12.
  const [text, card] = columns(stage, [0.92, 1.08], 8);
  const inner = inset(card!, 6);
  return [
    bar('title', text!, 2, 0.8, 5),
    line(text!, 13, 0.9),
    ...each(rows({ ...text!, y: 36, h: 42 }, [1, 1, 1]), (row) => [
      circle('accent-edge', row.x + 3, row.y + 5, 2.5),
      line({ ...row, x: row.x + 10, w: row.w - 10 }, 4),
    ]),
    box('card', card!, 4),
    bar('title', inner, 1, 0.5, 4),
    ...each(rows({ ...inner, y: inner.y + 12, h: inner.h - 12 }, [1, 1, 1]), (row) =>
      box('dark', row, 3),
    ),
  ];
}

/**
 * The badge is centred near the card's top left corner and rises 3.5 above the card, so it must
 * follow the card in the list. The cards start at 32 to leave room for it under the heading.
 */
const workflow: Shape[] = [
  heading,
  ...each(columns({ ...belowHeading, y: 32, h: 38 }, [1, 1, 1, 1]), (card, k) => [
    box('card', card, 3),
    circle('accent', card.x + 3, card.y + 1, 4.5),
    figure({ x: card.x + 1.4, y: card.y - 1.6 }, String(k + 1), { size: 6, tone: 'title' }),
    bar('title', { ...card, x: card.x + 5, w: card.w - 10 }, 14),
    line({ ...card, x: card.x + 5, w: card.w - 10 }, 23, 0.7),
  ]),
];

const screens: Shape[] = [
  heading,
  ...each(columns(belowHeading, [1, 1, 1]), (screen) => {
    const inner = inset(screen, 5);
    // Keeps the left and right edges of `inner` but sets its own height. In a screen starting at
    // 24, `inner` starts at 29 and the halves run from 42 to 57, between the blue bar ending at 37
    // and the accent bar starting at 69.
    const halves = columns({ ...inner, y: inner.y + 13, h: 15 }, [1, 1], 3);
    return [
      box('card', screen, 4),
      middleBar('line', screen, 3, 0.25, 1.5),
      bar('blue', inner, 4, 1, 4),
      ...each(halves, (half) => box('dark', half)),
      bar('accent', inner, inner.h - 5, 1, 4),
    ];
  }),
];

/**
 * The top box and the bar below it share the centre 81: 53 + 56 / 2 and 80.4 + 1.2 / 2. The short
 * bars above the cards run from 36 to 43, where the cards begin, so moving the cards means
 * changing that length too.
 */
const branches: Shape[] = [
  box('blue-edge', { x: 53, y: 11, w: 56, h: 16 }, 3),
  middleBar('title', { x: 53, y: 11, w: 56, h: 16 }, 6, 0.6, 4),
  box('accent', { x: 80.4, y: 27, w: 1.2, h: 9 }, 0),
  box('accent', { x: 40, y: 36, w: 82, h: 1.2 }, 0),
  ...each(columns({ ...stage, y: 43, h: 36 }, [1, 1, 1]), (card) => [
    box('accent', { x: card.x + card.w / 2 - 0.6, y: 36, w: 1.2, h: 7 }, 0),
    box('card', card, 3),
    bar('title', inset(card, 6), 1, 0.7, 4),
    line(inset(card, 6), 12),
    line(inset(card, 6), 19, 0.7),
  ]),
];

function monitor(): Shape[] {
  const [board, side] = columns(stage, [1.35, 0.65]);
  // The margin of 6 is kept by what follows: `y + 18` goes with `h - 18`, so the cells still end
  // at the bottom of `inner`. Inside a cell, 14 down and 18 less height leave 4 free below, like
  // the inset at the sides.
  const inner = inset(board!, 6);
  return [
    box('card', board!, 4),
    bar('title', inner, 1, 0.4, 4),
    circle('green', inner.x + inner.w - 3, inner.y + 3, 2.5),
    box('rule', { ...inner, y: inner.y + 11, h: 0.8 }, 0),
    ...each(columns({ ...inner, y: inner.y + 18, h: inner.h - 18 }, [1, 1, 1], 4), (cell) => [
      box('dark', cell),
      bar('blue', inset(cell, 4), 0, 0.8),
      box('card', { ...inset(cell, 4), y: cell.y + 14, h: cell.h - 18 }, 1),
    ]),
    ...each(rows(side!, [1, 1, 1]), (card) => [
      box('card', card, 3),
      bar('title', inset(card, 5), 0, 0.6),
      line(inset(card, 5), 7),
    ]),
  ];
}

/**
 * Needs one tone for each weight in the rows below; the `!` there would hide a missing one from
 * the type check.
 */
const layerTones: Tone[] = ['blue', 'cyan', 'dark', 'accent'];
const layers: Shape[] = [
  heading,
  ...each(rows(belowHeading, [1, 1, 1, 1], 3), (band, k) => [
    box(layerTones[k]!, band, 3),
    number({ x: band.x + 5, y: band.y + band.h / 2 - 3 }, k, 'title'),
    bar('title', { ...band, x: band.x + 22, w: band.w - 22 }, band.h / 2 - 1.25, 0.7, 2.5),
  ]),
];

function ideas(): Shape[] {
  // The large card takes place 0 and the others `k + 1`, so the numbers read 01, 02 and 03.
  const [first, others] = columns(stage, [1.1, 0.9]);
  const inner = inset(first!, 8);
  return [
    box('blue-tint', first!, 4),
    circle('blue', inner.x + 6, inner.y + 6, 7),
    number({ x: inner.x + 1.9, y: inner.y + 3.2 }, 0, 'title'),
    bar('title', inner, inner.h - 13, 0.8, 4),
    line(inner, inner.h - 4),
    ...each(rows(others!, [1, 1], 6), (card, k) => [
      box('card', card, 3),
      number({ x: card.x + 6, y: card.y + 5 }, k + 1),
      bar('title', inset(card, 6), card.h - 17, 0.8),
    ]),
  ];
}

/**
 * The character at the card's place completes the figure: 1×, 2% and 3+. A fourth card would need
 * a fourth character, or it would show "undefined".
 */
const metrics: Shape[] = [
  heading,
  ...each(columns({ ...belowHeading, y: 28, h: 46 }, [1, 1, 1]), (card, k) => [
    box('card', card, 3),
    figure({ x: card.x + 6, y: card.y + 7 }, `${k + 1}${'×%+'[k]}`, { size: 15 }),
    bar('title', inset(card, 6), 20, 0.8),
    line(inset(card, 6), 28),
  ]),
];

function comparison(): Shape[] {
  // The first of four equal rows is the head. The other three are split in two and flattened into
  // six cells, which are drawn alike.
  const [head, ...body] = rows(belowHeading, [1, 1, 1, 1], 3);
  return [
    heading,
    ...each(columns(head!, [1, 1], 3), (cell, k) =>
      box(k === 0 ? 'blue-tint' : 'accent-tint', cell),
    ),
    ...each(
      body.flatMap((row) => columns(row, [1, 1], 3)),
      (cell) => [box('card', cell), line({ ...cell, x: cell.x + 5 }, cell.h / 2 - 1.25, 0.6)],
    ),
  ];
}

/**
 * The rail is 1.2 thick from 37, so its middle is 37.6, the height of the stops. It comes first so
 * that the stops lie over it.
 */
const timeline: Shape[] = [
  heading,
  box('accent', { ...stage, y: 37, h: 1.2 }, 0),
  ...each(columns(stage, [1, 1, 1, 1]), (step, k) => [
    ...stop(step.x + 7, 37.6, 6.5, k),
    bar('title', step, 40, 0.9),
    line(step, 49, 0.6),
  ]),
];

/**
 * The area for the three cards is centred on the stage: 38 + 86 / 2 = 81.
 */
const closing: Shape[] = [
  middleBar('accent', stage, 6, 0.16),
  middleBar('title', stage, 17, 0.75, 7),
  middleBar('line', stage, 31, 0.5),
  ...each(grid({ x: 38, y: 56, w: 86, h: 16 }, 3, 1), (cell) => box('card', cell, 3)),
];

/** What each layout looks like in principle. */
export const layoutSketches: Record<SlideLayout, readonly Shape[]> = {
  cover,
  split: split(),
  workflow_cards: workflow,
  screen_flow: screens,
  branch_cards: branches,
  monitor_mock: monitor(),
  architecture_layers: layers,
  idea_cards: ideas(),
  kpi_grid: metrics,
  comparison_table: comparison(),
  timeline,
  closing,
};
