import type { WorkflowColumn } from '../../foundation/records/plan';
import type { Hue } from '../../foundation/widgets/hue';

/** What a column may be coloured by name. */
const namedTones: ReadonlySet<string> = new Set<Hue>([
  'slate',
  'blue',
  'violet',
  'indigo',
  'amber',
  'green',
  'emerald',
  'red',
  'rose',
]);

const tonesByPlace = ['sky', 'violet', 'amber', 'emerald', 'rose'] as const satisfies Hue[];

/**
 * The colour of a workflow column wherever it is shown. `columns` are the saved ones: a column that
 * has no colour of its own gets one by its place, and should not change it while it is being moved.
 */
export function workflowColumnTone(columnId: string, columns: readonly WorkflowColumn[]): Hue {
  const place = Math.max(
    columns.findIndex((column) => column.id === columnId),
    0,
  );
  const color = columns[place]?.id === columnId ? columns[place].color : null;
  if (color && namedTones.has(color)) return color as Hue;
  return tonesByPlace[place % tonesByPlace.length] ?? 'sky';
}
