/*
 * Builds one ruled sketch per layout and exports them as a table. The lists are computed once,
 * when the module loads, and then reused by each thumbnail that shows them. Sketches cut the
 * shared stage into columns, rows or grid cells and place shapes relative to those areas, so a
 * changed weight or gap moves what is drawn inside. Shapes later in a list are painted over
 * earlier ones.
 */
import type { SlideLayout } from '../../slides/layouts';
import {
  accentBar,
  type Area,
  betweenRules,
  box,
  columns,
  each,
  figure,
  grid,
  inset,
  leafTile,
  line,
  number,
  numberedRow,
  rows,
  ruleAbove,
  ruleBefore,
  ruleBelow,
  type Shape,
  stage,
  tile,
  turned,
} from './sketch';

/**
 * The line is 2.5 thick, so starting it 1.25 above half the height centres it in the row. The rule
 * lies inside the row, along its bottom edge.
 */
const ruledLine = (row: Area, part = 0.8): Shape[] => [
  line(row, row.h / 2 - 1.25, part),
  ruleBelow(row),
];

/**
 * The gap applies both across and down: on the stage, 12 leaves cells of 62 by 14.67.
 */
const underlinedLines = (area: Area, gap: number): Shape[] =>
  each(grid(area, 2, 3, gap), (cell) => [line(cell, cell.h / 2, 0.8), ruleBelow(cell)]);

function cover(): Shape[] {
  const [text, list] = columns(stage, [1.2, 0.8], 10);
  return [
    ruleAbove(text!),
    accentBar(text!, 10),
    line(text!, 22),
    line(text!, 31, 0.8),
    accentBar(text!, 42, 0.6),
    ...betweenRules(list!),
    ...each(rows(inset(list!, 4), [1, 1, 1]), numberedRow),
  ];
}

function split(): Shape[] {
  // Weights add up to 2, so one unit is (136 - 12) / 2 = 62 and the text is 83.7 wide. The rule at
  // `list.x - 6` runs down the middle of the gap of 12; change both together.
  const [text, list] = columns(stage, [1.35, 0.65], 12);
  return [
    ruleAbove(stage),
    accentBar(text!, 8),
    line(text!, 18),
    line(text!, 26, 0.8),
    box('dark', { ...text!, y: text!.y + 36, h: text!.h - 36 }),
    ruleBefore({ ...list!, x: list!.x - 6 }),
    ...each(rows({ ...list!, y: list!.y + 4, h: list!.h - 4 }, [1, 1, 1]), (row, k) =>
      ruledLine(row, k === 1 ? 1 : 0.8),
    ),
  ];
}

/**
 * The first column gets no rule, since there is no neighbour to divide it from. The offset of 4 is
 * half the gap of 8.
 */
const workflow: Shape[] = [
  ...betweenRules(stage),
  ...each(columns(stage, [1, 1, 1, 1, 1], 8), (column, k) => [
    ...(k > 0 ? [ruleBefore({ ...column, x: column.x - 4 })] : []),
    number({ x: column.x, y: column.y + 8 }, k),
    line(column, column.h - 12),
  ]),
];

function screens(): Shape[] {
  const [main, ...others] = columns(stage, [1.5, 0.75, 0.75], 5);
  // Each column is cut from top to bottom before the next, so indexes 0 and 1 are the first column
  // and 2 and 3 the second.
  const cells = others.flatMap((column) => rows(column, [1, 1], 5));
  const inner = inset(main!, 6);
  return [
    box('card', main!, 3),
    accentBar(inner, 0, 0.5),
    box('dark', { ...inner, y: inner.y + 10, h: inner.h - 10 }),
    // Read from the left to the right, like the slide.
    ...each([cells[0]!, cells[2]!, cells[1]!, cells[3]!], (cell, k) => leafTile(cell, k + 1)),
  ];
}

function branches(): Shape[] {
  const [main, ...others] = columns(stage, [1.3, 0.7, 0.7], 5);
  const cells = others.flatMap((column) => rows(column, [1, 1], 5));
  return [
    ...betweenRules(main!),
    accentBar(main!, 10, 0.5),
    line(main!, 24),
    line(main!, 33, 0.75),
    ...each([cells[0]!, cells[2]!, cells[1]!, cells[3]!], (cell, k) => tile(cell, k + 1)),
  ];
}

function monitor(): Shape[] {
  const [text, list] = columns(stage, [1.4, 0.6], 12);
  return [
    ...betweenRules(stage),
    accentBar(text!, 8),
    figure({ x: text!.x, y: text!.y + 20 }, '24', { size: 26, tone: 'title' }),
    line(text!, 54, 0.75),
    ruleBefore({ ...list!, x: list!.x - 6 }),
    ...each(rows(list!, [1, 1, 1, 1], 0), (row) => ruledLine(row, 1)),
  ];
}

/**
 * Centred on the stage at 81, 45. Turned by 45 degrees it is about 25.5 wide, which just fits the
 * gap of 26 between the two columns of lines.
 */
const diamond: Area = { x: 72, y: 36, w: 18, h: 18 };
const layers: Shape[] = [
  ...underlinedLines(stage, 26),
  turned(box('accent-edge', diamond, 1), 45, diamond),
];

const ideas: Shape[] = each(grid(stage, 2, 3, 8), (cell, k) => [
  ...numberedRow(cell, k),
  ruleBelow(cell),
]);

function metrics(): Shape[] {
  const [main, ...others] = columns(stage, [1.3, 0.7, 0.7], 8);
  const cells = others.flatMap((column) => rows(column, [1, 1], 4));
  return [
    ...betweenRules(stage),
    figure({ x: main!.x, y: main!.y + 18 }, '48%', { size: 24 }),
    line(main!, 46, 0.8),
    ...each([cells[0]!, cells[2]!, cells[1]!, cells[3]!], (cell, k) => [
      figure({ x: cell.x, y: cell.y + 8 }, `${2 * k + 2}×`, { size: 11 }),
      line(cell, cell.h - 8),
    ]),
  ];
}

const comparison: Shape[] = [
  ...underlinedLines(stage, 12),
  box('accent', { x: 80.2, y: stage.y, w: 1.6, h: stage.h }, 0.8),
];

const timeline: Shape[] = [
  ...betweenRules(stage),
  ...each(grid(stage, 3, 2, 8), (cell, k) => {
    // With three cells in a row, odd places are the middle one above and the outer two below, so
    // the lowered entries alternate between the rows.
    const down = k % 2 === 1 ? 4 : 0;
    return [
      ...(k % 3 > 0 ? [ruleBefore({ ...cell, x: cell.x - 4 })] : []),
      number({ x: cell.x, y: cell.y + 5 + down }, k),
      line(cell, 17 + down, 0.9),
    ];
  }),
];

function closing(): Shape[] {
  // The list rows have no gap, so the last row's rule falls exactly on the lower rule of the
  // stage.
  const [text, list] = columns(stage, [1.35, 0.65], 12);
  return [
    ...betweenRules(stage),
    accentBar(text!, 20),
    line(text!, 31),
    line(text!, 40, 0.75),
    ruleBefore({ ...list!, x: list!.x - 6 }),
    ...each(rows(list!, [1, 1, 1], 0), (row) => ruledLine(row, 1)),
  ];
}

/** The fourth design of each layout: ruled like a magazine. */
export const editorialSketches: Record<SlideLayout, readonly Shape[]> = {
  cover: cover(),
  split: split(),
  workflow_cards: workflow,
  screen_flow: screens(),
  branch_cards: branches(),
  monitor_mock: monitor(),
  architecture_layers: layers,
  idea_cards: ideas,
  kpi_grid: metrics(),
  comparison_table: comparison,
  timeline,
  closing: closing(),
};
