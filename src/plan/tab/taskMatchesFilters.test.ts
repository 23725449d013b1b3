import { expect, it } from 'vitest';
import type { ScheduleTask } from '../../foundation/records/plan';
import type { TaskFilters } from '../state/ProjectPlan';
import { filtersInSight, taskMatchesFilters } from './taskMatchesFilters';

const columns = ['todo', 'done'].map((id) => ({ id, title: id }));
const noon = new Date(2025, 2, 5, 12);

const late: ScheduleTask = {
  id: 'late',
  schedule_id: 's',
  wbs_code: '2.1',
  title: 'Gate SCREENS',
  status_id: 'todo',
  end_at: '2025-03-04T23:59:59.000Z',
  assignee_user_ids: ['tom'],
  manager_user_ids: ['mai'],
};
const today = { ...late, id: 'today', end_at: '2025-03-05T23:59:59.000Z', manager_user_ids: [] };
const done: ScheduleTask = {
  ...late,
  id: 'done',
  title: 'Done',
  status_id: 'done',
  assignee_user_ids: [],
  blocked_reason: 'rain',
  priority: 'high',
};

it.each<[TaskFilters, string]>([
  [{}, 'late today done'],
  [{ keyword: '2.1 gate s' }, 'late today'],
  [{ owner: 'tom', manager: 'mai' }, 'late'],
  [{ mine: 'manager' }, 'late done'],
  [{ status: 'done' }, 'done'],
  [{ priority: 'normal' }, 'late today'],
  [{ overdue: true }, 'late'],
  [{ dueWeek: true }, 'today'],
  [{ overdue: true, dueWeek: true }, ''],
  [{ blocked: true, unassigned: true }, 'done'],
])('%o leaves "%s"', (filters, left) => {
  const passing = [late, today, done].filter((task) =>
    taskMatchesFilters(task, filters, 'mai', columns, noon),
  );
  expect(passing.map(({ id }) => id).join(' ')).toBe(left);
});

it('filters by nothing that can’t be chosen any more', () => {
  const filters = { keyword: 'gate', status: 'review', owner: 'tom', manager: 'gone' };
  const members = [{ user_id: 'tom', name: 'Tom' }];
  const shown = { ...filters, status: '', manager: '' };
  expect(filtersInSight(filters, columns, members)).toEqual(shown);
});
