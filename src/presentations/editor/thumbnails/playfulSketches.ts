/*
 * Builds one loose sketch per layout, with tilted, shifted or unevenly sized shapes, and exports
 * them as a table. Regular areas are cut from the stage first, and many are then moved or turned
 * by their place in the list. The lists are built once on loading, and later shapes are painted
 * over earlier ones.
 */
import type { SlideLayout } from '../../slides/layouts';
import {
  type Area,
  accentBar,
  bar,
  box,
  circle,
  columns,
  each,
  figure,
  grid,
  inset,
  leaf,
  leafTile,
  line,
  middleBar,
  number,
  type Shape,
  shift,
  stage,
  tile,
  turned,
} from './sketch';

/**
 * Each shape turns about the centre of this area, 81, 45, and not about its own, so the poster
 * tilts as one piece.
 */
const poster: Area = { x: 38, y: 17, w: 86, h: 56 };
const cover: Shape[] = [
  leaf('accent-edge', poster, 0),
  accentBar(inset(poster, 10), 0),
  line(inset(poster, 10), 10),
  line(inset(poster, 10), 18, 0.8),
  bar('accent', inset(poster, 10), 29, 0.35, 6),
].map((shape) => turned(shape, -4, poster));

/**
 * Even places form the left column and move up, odd ones the right column and move down. The inset
 * of 2 makes room for that, so the tiles stay on the stage.
 */
const split: Shape[] = each(grid(inset(stage, 2), 2, 3, 6), (cell, k) =>
  leafTile(shift(cell, k % 2 === 0 ? -2 : 2), k),
);

/**
 * One offset per column, negative being up. The columns run from 24 to 66, so the offsets spread
 * them between 18 and 72.
 */
const stepHeights = [-6, 0, 6, -6, 0];
const workflow: Shape[] = each(
  columns({ ...stage, y: 24, h: 42 }, [1, 1, 1, 1, 1], 5),
  (column, k) => tile(shift(column, stepHeights[k]!), k),
);

const largeScreen: Area = { x: 13, y: 11, w: 84, h: 48 };
const screens: Shape[] = [
  box('accent-edge', largeScreen, 4),
  line(inset(largeScreen, 8), 0, 0.6),
  box('card', { x: 103, y: 14, w: 46, h: 30 }, 4),
  box('card', { x: 88, y: 50, w: 56, h: 29 }, 4),
  box('accent', { x: 22, y: 66, w: 40, h: 9 }, 4.5),
];

/**
 * The height is 4 less than the stage's, so the lowered middle column still ends at 79, the bottom
 * of the stage.
 */
const branches: Shape[] = each(grid({ ...stage, h: 64 }, 3, 2), (cell, k) =>
  k % 3 === 1 ? tile(shift(cell, 4), k, 'accent-tint') : tile(cell, k),
);

const monitor: Shape[] = [
  ...each(grid(stage, 3, 2), (cell, k) => [
    circle('card', cell.x + cell.w / 2, cell.y + cell.h / 2, 15),
    middleBar('line', cell, cell.h / 2 - 1.25, k % 2 === 0 ? 0.33 : 0.5, 2.5),
  ]),
  circle('accent-edge', 81, 45, 6),
];

/** Columns and rows on a grid of 12 by 6. */
const piece = (column: number, row: number, across: number, down: number): Area => ({
  x: stage.x + (column * stage.w) / 12,
  y: stage.y + (row * stage.h) / 6,
  w: (across * stage.w) / 12 - 4,
  h: (down * stage.h) / 6 - 4,
});

/**
 * A lowered upper piece ends at 16 + 27.73 = 43.73, just above the lower row, which starts at 45.
 */
const blocks = [
  piece(0, 0, 6, 2.8),
  shift(piece(6, 0, 3, 2.8), 5),
  piece(9, 0, 3, 2.8),
  piece(0, 3, 3, 2.8),
  shift(piece(3, 3, 3, 2.8), 5),
  piece(6, 3.4, 6, 2.6),
];
const layers: Shape[] = each(blocks, (block, place) => [
  box('card', block, 3),
  number({ x: block.x + 5, y: block.y + 5 }, place),
]);

/**
 * The five pieces cover the 12 by 6 grid exactly, so resizing one means resizing its neighbours.
 */
const ideas: Shape[] = [
  leaf('accent-edge', piece(0, 0, 7, 4), 0),
  leaf('dark', piece(7, 0, 5, 2), 1),
  leaf('card', piece(7, 2, 5, 4), 0),
  leaf('accent-tint', piece(0, 4, 4, 2), 1),
  leaf('dark', piece(4, 4, 3, 2), 0),
];

const metrics: Shape[] = [
  ...each(grid(stage, 3, 2), (cell, k) => {
    const middle = cell.x + cell.w / 2;
    return [
      circle('card', middle, cell.y + cell.h / 2, 15),
      figure({ x: middle - 6, y: cell.y + cell.h / 2 - 5 }, `${k + 1}${k % 2 === 0 ? '×' : '%'}`, {
        size: 11,
      }),
    ];
  }),
  circle('accent', 81, 45, 4),
];

const comparison: Shape[] = each(grid(stage, 3, 2), (cell, k) =>
  leafTile(cell, k, k % 2 === 1 ? 'accent-tint' : 'card'),
);

const timeline: Shape[] = each(columns(stage, [1, 1, 1, 1, 1, 1], 4), (column, k) => {
  // Heights grow from 0.38 to 0.83 of the stage, about 25.8 to 56.4. Subtracting the height from
  // the bottom edge keeps the steps on one ground line.
  const height = stage.h * (0.38 + 0.09 * k);
  const step = { ...column, y: stage.y + stage.h - height, h: height };
  return [
    box('card', step, [5, 5, 0, 0]),
    number({ x: step.x + 4, y: step.y + 5 }, k),
    line({ ...step, x: step.x + 4, w: step.w - 8 }, 15),
  ];
});

const seal: Area = { x: 73, y: 13, w: 16, h: 16 };
const closing: Shape[] = [
  turned(box('accent-edge', seal, 3), -8, seal),
  middleBar('line', stage, 27, 0.6),
  middleBar('accent', stage, 36, 0.4),
  ...each(grid({ x: 38, y: 58, w: 86, h: 16 }, 3, 1), (cell) => box('card', cell, 3)),
];

/** The fifth design of each layout: shapes that don't keep in line. */
export const playfulSketches: Record<SlideLayout, readonly Shape[]> = {
  cover,
  split,
  workflow_cards: workflow,
  screen_flow: screens,
  branch_cards: branches,
  monitor_mock: monitor,
  architecture_layers: layers,
  idea_cards: ideas,
  kpi_grid: metrics,
  comparison_table: comparison,
  timeline,
  closing,
};
