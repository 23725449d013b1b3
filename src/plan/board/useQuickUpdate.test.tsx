import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { PlanContext, type PlanDesk } from '../state/PlanContext';
import { ProjectPlan } from '../state/ProjectPlan';
import { useQuickUpdate } from './useQuickUpdate';

afterEach(() => vi.restoreAllMocks());

const people = (...ids: string[]) => ({ assignee_user_ids: ids });

it.each<[string, Partial<ScheduleTask>[], Partial<ScheduleTask>, Partial<ScheduleTask>]>([
  [
    'keep whom a colleague has added',
    [people('mai', 'tom'), people('mai', 'tom', 'eva')],
    people('mai', 'ken'),
    people('mai', 'ken', 'tom', 'eva'),
  ],
  [
    'fall together when the first is refused',
    [{ end_at: '2026-03-12' }, { end_at: '2026-03-13' }],
    { end_at: '2026-03-20' },
    { end_at: '2026-03-20' },
  ],
])('two quick changes %s', async (_what, changes, theirs, expected) => {
  let task: ScheduleTask = {
    id: 'a',
    schedule_id: 'one',
    title: 'Cranes',
    status_id: 'todo',
    end_at: '2026-03-10',
    revision: 1,
    ...people('mai'),
  };
  const answer = (data: unknown) => ({ data }) as never;
  const schedule = () =>
    ({ id: 'one', workflow_columns: [], tasks: [task] }) as unknown as Schedule;
  vi.spyOn(apiClient, 'get').mockImplementation(async (path) =>
    answer(path.endsWith('/one') ? schedule() : [schedule()]),
  );
  vi.spyOn(apiClient, 'patch').mockImplementation(async (_path, body) => {
    const {
      expected_revision: revision,
      request_id: _id,
      ...fields
    } = body as Record<string, unknown>;
    if (revision !== task.revision) throw new ApiFailure('', { status: 409, data: null });
    task = { ...task, ...fields, revision: Number(revision) + 1 };
    return answer(schedule());
  });
  const plan = new ProjectPlan({ projectId: 'p', userId: 'tom' });
  await plan.versions.load();
  const { result } = renderHook(() => useQuickUpdate('a'), {
    wrapper: ({ children }) => <PlanContext value={{ plan } as PlanDesk}>{children}</PlanContext>,
  });
  task = { ...task, ...theirs, revision: 2 };
  await act(() => Promise.all(changes.map((change) => result.current[1](change))));
  expect(task).toMatchObject(expected);
});
