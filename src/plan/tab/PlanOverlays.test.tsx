import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { storeTokens } from '../../foundation/api/storedSession';
import { ApiFailure } from '../../foundation/api/failures';
import type { Schedule } from '../../foundation/records/plan';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { PlanGeneration } from '../generate/PlanGeneration';
import { PlanContext, type PlanDesk } from '../state/PlanContext';
import { ProjectPlan } from '../state/ProjectPlan';
import { TaskEditor } from '../task/TaskEditor';
import { PlanOverlays } from './PlanOverlays';

afterEach(() => vi.restoreAllMocks());

const columns = [
  { id: 'todo', title: 'To do' },
  { id: 'review', title: 'Review', create_issue: true },
];
const task = { id: 'a', schedule_id: 'one', title: 'Cranes', status_id: 'todo', revision: 1 };
const schedule = {
  id: 'one',
  title: 'Plan',
  version: 1,
  is_active: true,
  start_at: '2026-03-02T00:00:00Z',
  end_at: '2026-05-29T23:59:59Z',
  workflow_columns: columns,
  tasks: [task],
} as unknown as Schedule;

const openDesk = async () => {
  const answers = { documents: [{ id: 'd' }], list: [], one: schedule, schedules: [schedule] };
  vi.spyOn(apiClient, 'get').mockImplementation(async (path) => ({
    data: (Object.entries(answers).find(([end]) => path.endsWith(end))?.[1] ?? {
      items: [],
    }) as never,
    status: 200,
    statusText: '',
    headers: {},
  }));
  const plan = new ProjectPlan({ projectId: 'p', userId: 'tom', isAdmin: true });
  await plan.versions.load();
  return {
    plan,
    editor: new TaskEditor(plan),
    generation: new PlanGeneration(plan),
    lists: plan.issueLists,
    catalogs: plan.issueCatalogs,
    members: [{ user_id: 'tom', name: 'Tom' }],
    projectId: 'p',
    userId: 'tom',
    admin: true,
    language: 'en',
    locale: 'en-US',
  } as unknown as PlanDesk;
};

const asks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

it.each<[string, (desk: PlanDesk) => void, string, string]>([
  ['a task', ({ editor, plan }) => editor.open(plan.schedule?.tasks[0]), 'Task title', 'Save task'],
  [
    'a column',
    ({ plan }) => plan.columns.editingColumn.set(plan.schedule!.workflow_columns[0]!),
    'Name',
    'Save',
  ],
  [
    'a move',
    ({ plan }) => void plan.updateScheduleTask('a', { status_id: 'review' }),
    'Title',
    'Confirm',
  ],
  ['a new version', ({ generation }) => generation.open(), 'Plan name', 'Generate'],
])('asks before a reload until %s is saved', async (...row) => {
  const [, open, field, action] = row;
  storeTokens({ access_token: 'a' });
  const desk = await openDesk();
  const answers: { give: (answered: never) => void; fail: (failure: Error) => void }[] = [];
  for (const method of ['post', 'patch'] as const)
    vi.spyOn(apiClient, method).mockImplementation(
      () => new Promise((give, fail) => answers.push({ give, fail })),
    );
  const user = userEvent.setup();
  open(desk);
  render(
    <PlanContext value={desk}>
      <PlanOverlays />
    </PlanContext>,
    { wrapper: LanguageProvider },
  );
  await user.type(await screen.findByRole('textbox', { name: field }), '!');
  const [assignee] = screen.queryAllByRole('checkbox', { name: 'Tom' });
  if (assignee) await user.click(assignee);
  const press = () => user.click(screen.getByRole('button', { name: action }));
  await press();
  answers.shift()!.fail(new ApiFailure('', { status: 422, data: null }));
  await screen.findByRole('alert');
  expect(asks()).toBe(true);

  await press();
  answers.shift()!.give({ data: { ...schedule, revision: 2 } } as never);
  await waitFor(() => expect(asks()).toBe(false));
});
