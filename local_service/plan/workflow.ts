/*
 * Judges a new list of workflow columns before a schedule takes it. The shape covers each column
 * by itself; workflowRefusal covers what must hold between the columns, and then between them and
 * the tasks already placed in the old ones. The first fault decides the code.
 */
import { z } from 'zod';
import type { WorkflowColumn } from '../../src/foundation/records/plan.ts';
import { columnColors, columnKind } from '../../src/plan/rules/columnRules.ts';
import { trimmedText } from '../contract.ts';
import type { StoredSchedule } from './planRecords.ts';

export const workflowColumn = z
  .strictObject({
    id: z.string(),
    title: trimmedText,
    color: z.enum(columnColors).nullable(),
    sort_order: z.int(),
    kind: z.enum(['todo', 'in_progress', 'review', 'done']).nullable(),
    create_issue: z.boolean().nullable(),
    require_note: z.boolean().nullable(),
    issue_only_transition: z.boolean(),
    required: z.boolean(),
    required_for_status_ids: z.array(z.string()),
  })
  .partial()
  .required({ id: true, title: true });

/** The code of what is wrong with a new list of columns, if anything is. */
export function workflowRefusal(
  schedule: StoredSchedule,
  columns: WorkflowColumn[],
): string | undefined {
  const ids = new Set(columns.map(({ id }) => id));
  if (columns.length === 0 || ids.size < columns.length) return 'invalid_workflow';
  const targets = columns.flatMap(({ required_for_status_ids: wanted }) => wanted ?? []);
  if (targets.some((id) => !ids.has(id))) return 'workflow_reference';
  if (hasCycle(columns)) return 'workflow_cycle';
  // Columns without tasks may be dropped or change their kind; those that hold a task must keep
  // both id and kind.
  const inUse = schedule.workflow_columns.filter(({ id }) =>
    schedule.tasks.some((task) => task.status_id === id),
  );
  if (inUse.some(({ id }) => !ids.has(id))) return 'column_in_use';
  const changesKind = (column: WorkflowColumn) =>
    columnKind(columns.find(({ id }) => id === column.id)) !== columnKind(column);
  return inUse.some(changesKind) ? 'column_kind_in_use' : undefined;
}

/** Whether some step is required before itself. */
function hasCycle(columns: WorkflowColumn[]) {
  const targetsOf = (wantedId: string) => {
    const column = columns.find(({ id }) => id === wantedId);
    // A column that is not required leads nowhere, so two columns that name each other form a
    // cycle only if both are required.
    return (column?.required && column.required_for_status_ids) || [];
  };
  // Follows the targets in depth. If A names B and B names A, the search from A meets B, then A,
  // and reports a cycle. The shared set of seen ids ends the search in loops that do not contain
  // the goal.
  const leadsTo = (goal: string, from: string, seen = new Set<string>()): boolean =>
    targetsOf(from).some((id) => {
      if (id === goal) return true;
      if (seen.has(id)) return false;
      return leadsTo(goal, id, seen.add(id));
    });
  return columns.some(({ id }) => leadsTo(id, id));
}
