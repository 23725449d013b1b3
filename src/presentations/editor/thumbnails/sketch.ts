import { twoDigits } from '../../../foundation/format/twoDigits';

/** Sketches are drawn on a box of 160 × 90 in a few shapes that all of them share. */

export type Tone =
  | 'title'
  | 'line'
  | 'accent'
  | 'blue'
  | 'cyan'
  | 'green'
  | 'fade'
  | 'rule'
  | 'card'
  | 'dark'
  | 'accent-edge'
  | 'blue-edge'
  | 'accent-tint'
  | 'blue-tint';

export type Shape =
  | { path: string; tone: Tone; turn?: string }
  | { text: string; x: number; y: number; size: number; tone: Tone };

export type Area = { x: number; y: number; w: number; h: number };

/** What the frame leaves free. */
export const stage: Area = { x: 13, y: 11, w: 136, h: 68 };

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

/** Side by side, as wide as the weights say. */
export function columns(area: Area, weights: readonly number[], gap = 6): Area[] {
  const unit = (area.w - gap * (weights.length - 1)) / sum(weights);
  return weights.map((weight, k) => ({
    ...area,
    x: area.x + sum(weights.slice(0, k)) * unit + gap * k,
    w: weight * unit,
  }));
}

export function rows(area: Area, weights: readonly number[], gap = 4): Area[] {
  const unit = (area.h - gap * (weights.length - 1)) / sum(weights);
  return weights.map((weight, k) => ({
    ...area,
    y: area.y + sum(weights.slice(0, k)) * unit + gap * k,
    h: weight * unit,
  }));
}

const equal = (count: number): number[] => Array<number>(count).fill(1);

/** Row by row, from the left. */
export const grid = (area: Area, across: number, down: number, gap = 5): Area[] =>
  rows(area, equal(down), gap).flatMap((row) => columns(row, equal(across), gap));

export const inset = ({ x, y, w, h }: Area, by: number): Area => ({
  x: x + by,
  y: y + by,
  w: w - 2 * by,
  h: h - 2 * by,
});

export const shift = (area: Area, down: number): Area => ({ ...area, y: area.y + down });

/** Corners from the top left clockwise. */
type Corners = readonly [number, number, number, number];

export function box(tone: Tone, { x, y, w, h }: Area, corner: number | Corners = 2): Shape {
  const [a, b, c, d] = typeof corner === 'number' ? [corner, corner, corner, corner] : corner;
  const path = [
    `M${x + a} ${y}H${x + w - b}a${b} ${b} 0 0 1 ${b} ${b}`,
    `V${y + h - c}a${c} ${c} 0 0 1 ${-c} ${c}`,
    `H${x + d}a${d} ${d} 0 0 1 ${-d} ${-d}`,
    `V${y + a}a${a} ${a} 0 0 1 ${a} ${-a}z`,
  ].join('');
  return { path, tone };
}

/** Two round and two sharp corners, in turns. */
export const leaf = (tone: Tone, area: Area, place: number): Shape =>
  box(tone, area, place % 2 === 0 ? [6, 1, 6, 1] : [1, 6, 1, 6]);

export const turned = (shape: Shape, degrees: number, { x, y, w, h }: Area): Shape => ({
  ...shape,
  turn: `rotate(${degrees} ${x + w / 2} ${y + h / 2})`,
});

export const circle = (tone: Tone, x: number, y: number, radius: number): Shape =>
  box(tone, { x: x - radius, y: y - radius, w: 2 * radius, h: 2 * radius }, radius);

/** A bar at the given height of an area; `part` of its width, 1 being all of it. */
export const bar = (tone: Tone, { x, y, w }: Area, down: number, part = 1, thick = 3): Shape =>
  box(tone, { x, y: y + down, w: w * part, h: thick }, thick / 2);

export const line = (area: Area, down: number, part = 1) => bar('line', area, down, part, 2.5);
export const accentBar = (area: Area, down = 0, part = 0.3) => bar('accent', area, down, part);
export const titleBar = (area: Area, down = 0, part = 0.8) => bar('title', area, down, part, 5);

/** A short light bar at the top of the slide. */
export const heading = bar('title', stage, 0, 0.42, 4.5);
export const belowHeading: Area = { ...stage, y: stage.y + 13, h: stage.h - 13 };

/** A bar in the middle of an area. */
export const middleBar = (tone: Tone, area: Area, down: number, part: number, thick = 3): Shape =>
  bar(tone, { ...area, x: area.x + (area.w * (1 - part)) / 2 }, down, part, thick);

export const ruleAbove = ({ x, y, w }: Area): Shape => box('rule', { x, y, w, h: 0.8 }, 0);
export const ruleBelow = (area: Area): Shape => ruleAbove({ ...area, y: area.y + area.h - 0.8 });
export const ruleBefore = ({ x, y, h }: Area): Shape => box('rule', { x, y, w: 0.8, h }, 0);
export const betweenRules = (area: Area): Shape[] => [ruleAbove(area), ruleBelow(area)];

export const figure = (
  { x, y }: Pick<Area, 'x' | 'y'>,
  text: string,
  { size = 7, tone = 'accent' as Tone } = {},
): Shape => ({ text, x, y: y + size * 0.75, size, tone });

/** A stop on a line, counted from 1. */
export const stop = (x: number, y: number, radius: number, place: number): Shape[] => [
  circle('dark', x, y, radius),
  circle('accent-edge', x, y, radius),
  figure({ x: x - radius * 0.3, y: y - radius * 0.42 }, String(place + 1), { size: radius * 1.05 }),
];

/** 01, 02 … for the places 0, 1 … */
export const number = (at: Pick<Area, 'x' | 'y'>, place: number, tone: Tone = 'accent'): Shape =>
  figure(at, twoDigits(place + 1), { tone });

const tileText = (area: Area, place: number): Shape[] => [
  number({ x: area.x + 4, y: area.y + 4 }, place),
  line({ ...area, x: area.x + 4, w: area.w - 8 }, area.h - 6.5, 0.8),
];

/** A card with its number and a line. */
export const tile = (area: Area, place: number, tone: Tone = 'card'): Shape[] => [
  box(tone, area),
  ...tileText(area, place),
];

export const leafTile = (area: Area, place: number, tone: Tone = 'card'): Shape[] => [
  leaf(tone, area, place),
  ...tileText(area, place),
];

/** Number and line beside each other. */
export const numberedRow = (area: Area, place: number, tone: Tone = 'accent'): Shape[] => [
  number({ x: area.x, y: area.y + area.h / 2 - 3 }, place, tone),
  line({ ...area, x: area.x + 12, w: area.w - 12 }, area.h / 2 - 1.25),
];

export const borderedRow = (area: Area, place: number, tone: Tone = 'accent'): Shape[] => [
  box('card', area),
  ...numberedRow({ ...area, x: area.x + 4, w: area.w - 9 }, place, tone),
];

/** Draws each area by its place. */
export const each = (
  areas: readonly Area[],
  draw: (area: Area, place: number) => Shape | readonly Shape[],
): Shape[] => areas.flatMap((area, place) => draw(area, place));
