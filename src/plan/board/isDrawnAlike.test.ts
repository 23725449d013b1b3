import { expect, it } from 'vitest';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { keepUnchanged } from '../state/keepUnchanged';
import { isDrawnAlike } from './isDrawnAlike';

it('draws after a write what it changed, and whatever names a changed task', () => {
  const tasks = [
    { id: 'scale', title: 'Scale' },
    { id: 'gate', title: 'Gate', dependency_task_ids: ['scale'] },
    { id: 'app', title: 'App' },
  ] as ScheduleTask[];
  const held = {
    id: 'plan',
    workflow_columns: [{ id: 'todo', title: 'To do' }],
    tasks,
  } as Schedule;
  const answer = structuredClone(held);
  answer.tasks[0]!.title = 'Weighbridge'; // it is there
  const next = keepUnchanged(held, answer);

  const redrawn = next.tasks.filter(
    (task, index) =>
      !isDrawnAlike({ task: tasks[index]!, schedule: held }, { task, schedule: next }),
  );
  expect(redrawn.map(({ id }) => id)).toEqual(['scale', 'gate']);
  answer.workflow_columns[0]!.title = 'Later';
  const renamed = { task: tasks[2]!, schedule: keepUnchanged(held, answer) };
  expect(isDrawnAlike({ task: tasks[2]!, schedule: held }, renamed)).toBe(false);
});
