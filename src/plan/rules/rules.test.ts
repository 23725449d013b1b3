import { expect, it } from 'vitest';
import type { ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { columnCreatesIssue, columnKind, reorderColumns, sameWorkflowColumns } from './columnRules';
import { NewestOnly } from './NewestOnly';
import { stableRequestId } from './stableRequestId';
import { summarizeTaskHealth, taskPermissions, taskProgress } from './taskRules';

const column = (id: string, fields: Partial<WorkflowColumn> = {}): WorkflowColumn => ({
  id,
  title: id,
  ...fields,
});
const columns = ['todo', 'in_progress', 'completed'].map((id) => column(id));

const task = (fields: Partial<ScheduleTask> = {}): ScheduleTask => ({
  id: 't',
  schedule_id: 's',
  title: 'Task',
  status_id: 'in_progress',
  assignee_user_ids: ['mai'],
  ...fields,
});

it.each<[Partial<WorkflowColumn>, boolean]>([
  [{}, true],
  [{ create_issue: false, require_note: true }, false],
  [{ create_issue: null, require_note: false }, false],
])('lets a column with %o create issues: %s', (fields, expected) =>
  expect(columnCreatesIssue(column('a', fields))).toBe(expected),
);

it.each<[string, Partial<ScheduleTask>, number]>([
  ['a finished task', { status_id: 'completed', progress: 40 }, 100],
  ['a task that isn’t finished', { progress: 100 }, 99],
  ['less than nothing', { progress: -5 }, 0],
  ['no number', { progress: 'half' as never }, 0],
  ['a column that is gone', { status_id: 'gone', progress: 30 }, 30],
])('shows the progress of %s', (_what, fields, expected) =>
  expect(taskProgress(task(fields), columns)).toBe(expected),
);

it('lets managers edit, assignees move, and supporters look', () => {
  const owned = task({ manager_user_ids: ['ken'], supporter_user_ids: ['eva'] });
  const rights = ['ken', 'mai', 'eva', ''].map((id) => taskPermissions(owned, id, false));
  expect(rights.map(({ edit, transition }) => [edit, transition])).toEqual([
    [true, true],
    [false, true],
    [false, false],
    [false, false],
  ]);
});

it('puts a moved column in the place of the other one', () => {
  const row = 'abcd'.split('').map((id) => column(id));
  const moved = (from: string, to: string) =>
    reorderColumns(row, from, to)
      .map(({ id, sort_order: order }) => `${id}${order}`)
      .join(' ');
  expect([moved('a', 'c'), moved('d', 'b')]).toEqual(['b0 c1 a2 d3', 'a0 d1 b2 c3']);
  expect([reorderColumns(row, 'a', 'a'), reorderColumns(row, 'a', 'x')]).toEqual([row, row]);
});

it('knows columns that mean the same, however they are written', () => {
  const written = column('done', {
    color: null,
    require_note: false,
    required_for_status_ids: ['b', 'a'],
  });
  const saved = column('done', {
    kind: columnKind(written),
    create_issue: false,
    sort_order: 0,
    required_for_status_ids: ['a', 'b', 'a'],
  });
  expect(sameWorkflowColumns([written, column('a')], [saved, column('a')])).toBe(true);
  expect(sameWorkflowColumns([written, column('a')], [column('a'), saved])).toBe(false);
});

it('sums up how the tasks stand, by the reader’s own day', () => {
  const now = new Date(2025, 2, 5, 9, 30);
  const due = (day: string) => task({ end_at: `${day}T23:59:59.000Z`, estimated_hours: 1 });
  const finished = task({ status_id: 'completed', assignee_user_ids: [], blocked_reason: 'x' });
  const tasks = [
    due('2025-03-04'),
    due('2025-03-05'),
    due('2025-03-11'),
    due('2025-03-12'),
    { ...finished, end_at: '2025-03-01', estimated_hours: 10 },
    task({ progress: 50, blocked_reason: ' ', assignee_user_ids: [], end_at: 'soon' }),
  ];
  expect(summarizeTaskHealth(tasks, columns, now)).toEqual({
    total: 6,
    completed: 1,
    progress: 70,
    overdue: 1,
    dueWeek: 2,
    blocked: 0,
    unassigned: 1,
    missingEstimate: 1,
  });
});

it('keeps the id of a write while it is tried again, and counts only the newest answer', () => {
  let made = 0;
  const makeId = () => `id${(made += 1)}`;
  const first = stableRequestId(null, { title: 'a', revision: 1 }, makeId);
  expect(stableRequestId(first, { title: 'a', revision: 1 }, makeId)).toBe(first);
  expect(stableRequestId(first, { title: 'a', revision: 2 }, makeId).id).toBe('id2');

  const reads = new NewestOnly();
  const [isFirstCurrent, isSecondCurrent] = [reads.begin(), reads.begin()];
  expect([isFirstCurrent(), isSecondCurrent()]).toEqual([false, true]);
});
