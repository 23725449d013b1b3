import type {
  ScheduleTask,
  WorkflowColumn,
  WorkflowColumnKind,
} from '../../foundation/records/plan';

/** What a column may be coloured by name. */
export const columnColors = [
  'slate',
  'blue',
  'violet',
  'indigo',
  'amber',
  'green',
  'emerald',
  'red',
  'rose',
] as const;

type MaybeColumn = WorkflowColumn | null | undefined;

/** For columns that were made before columns had kinds. */
const kindById = new Map<string, WorkflowColumnKind>([
  ['backlog', 'todo'],
  ['todo', 'todo'],
  ['in_progress', 'in_progress'],
  ['review', 'review'],
  ['done', 'done'],
  ['completed', 'done'],
]);

export const columnKind = (column: MaybeColumn): WorkflowColumnKind =>
  column?.kind ?? kindById.get(column?.id ?? '') ?? 'in_progress';

/** Whether a task that enters the column gets an issue. */
export const columnCreatesIssue = (column: MaybeColumn): boolean =>
  column?.create_issue ?? column?.require_note ?? true;

/** Whether the task can leave its column only by a comment on its issue. */
export const isIssueOnlyTransition = (
  task: Pick<ScheduleTask, 'status_id'>,
  columns: readonly WorkflowColumn[],
): boolean => columns.find(({ id }) => id === task.status_id)?.issue_only_transition === true;

/** What the issue of a task that enters the column is called at first. */
export const issueTitleWithTask = (
  task: Pick<ScheduleTask, 'title'>,
  column: Pick<WorkflowColumn, 'title'>,
): string => `[${column.title}] ${task.title}`;

/** Puts a column where another one stands; those between move up. */
export function reorderColumns(
  columns: WorkflowColumn[],
  movedId: string,
  targetId: string,
): WorkflowColumn[] {
  const target = columns.findIndex(({ id }) => id === targetId);
  const moved = columns.find(({ id }) => id === movedId);
  if (!moved || target < 0 || movedId === targetId) return columns;
  const reordered = columns.filter((column) => column !== moved);
  reordered.splice(target, 0, moved);
  return reordered.map((column, index) => ({ ...column, sort_order: index }));
}

/** All that a column means, however it is written. */
const columnMeaning = (column: WorkflowColumn) => [
  column.id,
  column.title,
  column.color ?? null,
  column.sort_order ?? 0,
  columnKind(column),
  columnCreatesIssue(column),
  column.issue_only_transition === true,
  column.required === true,
  [...new Set(column.required_for_status_ids)].sort(),
];

export const sameWorkflowColumns = (
  one: readonly WorkflowColumn[],
  other: readonly WorkflowColumn[],
): boolean => JSON.stringify(one.map(columnMeaning)) === JSON.stringify(other.map(columnMeaning));
