import type { WorkflowColumn } from '../../foundation/records/plan';
import type { Hue } from '../../foundation/widgets/hue';
import { columnColors } from '../rules/columnRules';

const tonesByPlace = ['sky', 'violet', 'amber', 'emerald', 'rose'] as const satisfies Hue[];

/**
 * The colour of a workflow column wherever it is shown. `columns` are the saved ones: a column that
 * has no colour of its own gets one by its place, and should not change it while it is being moved.
 */
export function workflowColumnTone(columnId: string, columns: readonly WorkflowColumn[]): Hue {
  const place = columns.findIndex(({ id }) => id === columnId);
  const named = columnColors.find((color) => color === columns[place]?.color);
  return named ?? tonesByPlace[Math.max(place, 0) % tonesByPlace.length] ?? 'sky';
}
