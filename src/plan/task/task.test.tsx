import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import type { Schedule, ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { ProjectPlan } from '../state/ProjectPlan';
import { TaskDesk } from './detail/TaskDesk';
import { emptyComment, readTexts, writeTexts } from './detail/writtenTexts';
import { TaskEditor } from './TaskEditor';
import { taskFields, taskForm } from './taskForm';
import { findMoveProblem, type TaskMove } from './taskMove';

const column = (id: string, fields: Partial<WorkflowColumn> = {}): WorkflowColumn => ({
  id,
  title: id,
  create_issue: false,
  ...fields,
});

const task: ScheduleTask = {
  id: 't1',
  schedule_id: 'plan',
  title: 'Osaka pilot',
  status_id: 'in_progress',
  start_at: '2026-03-05T09:30:00Z',
  end_at: '2026-03-09T23:59:59Z',
  revision: 4,
};

const schedule: Schedule = {
  id: 'plan',
  title: 'Plan',
  version: 1,
  is_active: true,
  start_at: '2026-03-02T00:00:00Z',
  end_at: '2026-05-29T23:59:59Z',
  workflow_columns: [
    column('todo'),
    column('in_progress'),
    column('lab', { issue_only_transition: true }),
    column('review', { create_issue: true }),
    column('done', { required: true, required_for_status_ids: ['live'] }),
    column('live'),
  ],
  tasks: [task],
  gaps: [],
  risks: [],
  task_count: 1,
  updated_at: '',
};

afterEach(() => vi.restoreAllMocks());

it('sends calendar days, and gives back as it came what nobody changed', () => {
  const form = {
    ...taskForm(schedule, task),
    end_at: '2026-03-12',
    required_skill_tags: ' a ,, b',
  };
  const writer = { isAdmin: false, language: 'en' } as const;
  const fields = taskFields(form, task, writer);
  expect(fields).toMatchObject({
    start_at: '2026-03-05T09:30:00Z',
    end_at: '2026-03-12T23:59:59.000Z',
    required_skill_tags: ['a', 'b'],
  });
  expect(fields).not.toHaveProperty('manager_user_ids');
  const refused = [{ title: ' ' }, { start_at: '' }, { start_at: '2026-03-13' }];
  expect(refused.map((change) => taskFields({ ...form, ...change }, task, writer))).toEqual([
    null,
    null,
    null,
  ]);
  expect(taskFields({ ...form, start_at: '2026-03-12' }, task, writer)).not.toBeNull();
  // Only a new task is offered an estimate, and 0 is none.
  const tasks = [task, { ...task, estimated_hours: 0 }, null];
  expect(tasks.map((each) => taskForm(schedule, each).estimated_hours)).toEqual(['', '', '8']);
});

it.each<[string, Partial<TaskMove> & { from?: string }, string | null]>([
  ['to a column that is gone', { destinationId: 'gone' }, 'workflow_reference'],
  ['with an issue for nobody', { destinationId: 'review' }, 'issue_assignee_required'],
  ['that only an issue allows', { from: 'lab', destinationId: 'todo' }, 'issue_only_transition'],
  ['past a required step', { destinationId: 'live' }, 'required_source'],
  ['from the required step', { from: 'done', destinationId: 'live', reopenProgress: '40' }, null],
  [
    'back to work',
    { from: 'done', destinationId: 'todo', reopenProgress: '12.5' },
    'reopen_progress',
  ],
  [
    'with an unnamed issue',
    { destinationId: 'review', issue: { title: ' ', assignee_user_ids: ['a'] } },
    'issue_title_required',
  ],
  [
    'with too long a title',
    { destinationId: 'review', issue: { title: 'x'.repeat(301), assignee_user_ids: ['a'] } },
    'invalidIssue',
  ],
])('judges a move %s', (_what, { from = 'in_progress', ...move }, problem) => {
  const whole = {
    task: { ...task, status_id: from },
    columns: schedule.workflow_columns,
    destinationId: '',
    issue: { title: '', assignee_user_ids: [] },
    reopenProgress: '',
    ...move,
  };
  expect(findMoveProblem(whole)).toBe(problem);
});

async function openPlan() {
  vi.spyOn(apiClient, 'get').mockImplementation((path) =>
    answer(path.endsWith('/plan') ? schedule : [schedule]),
  );
  const plan = new ProjectPlan({ projectId: 'p', userId: 'tom', isAdmin: true });
  await plan.versions.load();
  return plan;
}

const answer = (data: unknown) =>
  Promise.resolve({ data: data as never, status: 200, statusText: '', headers: {} });

it('makes one task though the answer was lost and the form changed meanwhile', async () => {
  const plan = await openPlan();
  const editor = new TaskEditor(plan);
  const stored = { ...task, id: 'new', title: 'Berths', status_id: 'todo', revision: 1 };
  const post = vi.spyOn(apiClient, 'post').mockRejectedValue(new ApiFailure('No answer.'));
  const patch = vi.spyOn(apiClient, 'patch').mockImplementation(() => answer(schedule));
  editor.open();
  editor.edit({ title: 'Berths' });
  await editor.save();
  await editor.save();
  editor.edit({ title: 'Berths of Hai Phong' });
  await editor.save();
  expect(editor.draft.getSnapshot()?.form.title).toBe('Berths of Hai Phong');
  expect(patch).not.toHaveBeenCalled();

  post.mockImplementation(() => answer({ ...schedule, tasks: [task, stored] }));
  await editor.save();
  const ids = post.mock.calls.map(([, body]) => (body as { request_id: string }).request_id);
  expect([ids.length, new Set(ids).size]).toEqual([4, 1]);
  expect(patch.mock.calls).toEqual([
    [
      expect.stringMatching(/\/new$/),
      expect.objectContaining({ title: 'Berths of Hai Phong', expected_revision: 1 }),
    ],
  ]);
  expect(editor.draft.getSnapshot()).toBeNull();
});

it('has a form still that was being written when its page was left', async () => {
  const plan = await openPlan();
  const written = new TaskEditor(plan);
  written.open(task);
  expect(new TaskEditor(plan).draft.getSnapshot()).toBeNull();
  written.open(task);
  written.edit({ description: 'In yellow.' });
  const editor = new TaskEditor(plan);
  expect(editor.draft.getSnapshot()).toMatchObject({
    record: task,
    form: { description: 'In yellow.' },
  });
  editor.close();
  expect(new TaskEditor(plan).draft.getSnapshot()).toBeNull();
});

it('locks a form whose page was left until its save is answered', async () => {
  const plan = await openPlan();
  let arrive: (answered: unknown) => void = () => undefined;
  vi.spyOn(apiClient, 'patch').mockReturnValue(
    new Promise((resolve) => (arrive = resolve)) as never,
  );
  const left = new TaskEditor(plan);
  left.open(task);
  left.edit({ description: 'In yellow.' });
  const saving = left.save();
  const { draft } = new TaskEditor(plan);
  expect(draft.getSnapshot()?.isSaving).toBe(true);
  arrive(await answer(schedule));
  await saving;
  expect(draft.getSnapshot()).toBeNull();
});

it('closes no form but the one whose answer has come', async () => {
  const plan = await openPlan();
  const editor = new TaskEditor(plan);
  const desk = new TaskDesk(plan, task);
  const begun = { id: 'c2', body: 'Call Bob.', mentioned_user_ids: [] };
  // The page was left meanwhile, and is back.
  vi.spyOn(apiClient, 'patch').mockImplementation(() => {
    editor.open();
    editor.edit({ title: 'Berths' });
    writeTexts('p/t1', { edited: begun });
    return answer(schedule);
  });
  editor.open(task);
  editor.edit({ status_id: 'todo' });
  await editor.save();
  await plan.confirmMove({ status_id: 'todo' }, 'move');
  expect(editor.draft.getSnapshot()?.form.title).toBe('Berths');

  writeTexts('p/t1', { edited: { ...begun, id: 'c1' } });
  await desk.sendComment();
  expect(readTexts('p/t1').edited).toEqual(begun);
  writeTexts('p/t1', { edited: null });
});

it('keeps what clashes with a colleague’s change until it was seen', async () => {
  const plan = await openPlan();
  const editor = new TaskEditor(plan);
  const theirs = { ...task, description: 'In white.', revision: 5 };
  vi.spyOn(apiClient, 'patch').mockImplementation(() => {
    vi.mocked(apiClient.get).mockImplementation(() => answer({ ...schedule, tasks: [theirs] }));
    return Promise.reject(new ApiFailure('', { status: 409, data: null }));
  });
  editor.open(task);
  editor.edit({ description: 'In yellow.' });
  await editor.save();
  expect(editor.draft.getSnapshot()?.form.description).toBe('In yellow.');
  editor.cancel();
  editor.open(theirs);
  expect(editor.draft.getSnapshot()).toMatchObject({ form: { description: 'In white.' } });
  expect(editor.draft.getSnapshot()?.unsaved).toMatchObject({ description: 'In yellow.' });
  editor.forgetUnsaved();
  editor.cancel();
  editor.open(theirs);
  expect(editor.draft.getSnapshot()?.unsaved).toBeNull();

  // What the form of a task without a number offered was never typed.
  const numbered = { ...theirs, wbs_code: '3.1' };
  plan.putSchedule({ ...schedule, revision: 9, tasks: [numbered] });
  editor.cancel();
  editor.open(numbered);
  expect(editor.draft.getSnapshot()?.unsaved).toBeNull();
});

it.each([
  ['as it was', ['Done?'], [1, 0], 0],
  ['and changed since', ['Done by now?'], [1, 1], 0],
  ['as the last of many', ['Done?'], [1, 0], 40],
  ['and then another one', ['', 'Call Bob.'], [2, 0], 0],
])('posts a comment once whose answer was lost, %s', async (_what, typed, writes, olderCount) => {
  const desk = new TaskDesk(await openPlan(), task);
  const stored = Array.from({ length: olderCount + 1 }, (_none, place) => ({
    id: `old${place}`,
    body: 'Done?',
    created_by: 'tom',
  }));
  let isOnline = true;
  vi.spyOn(apiClient, 'get').mockImplementation((_path, { params = {} } = {}) => {
    const offset = Number(params.offset);
    const items = stored.slice(offset, offset + 30);
    return isOnline ? answer({ items, total: stored.length }) : Promise.reject(new ApiFailure(''));
  });
  const post = vi.spyOn(apiClient, 'post').mockImplementationOnce(() => {
    stored.push({ id: 'new', body: 'Done?', created_by: 'tom' });
    isOnline = false;
    return Promise.reject(new ApiFailure('No answer.'));
  });
  post.mockImplementation(() => answer({}));
  const patch = vi.spyOn(apiClient, 'patch').mockImplementation(() => answer({}));

  writeTexts('p/t1', { comment: { body: ' Done? ', mentioned_user_ids: [] } });
  await expect(desk.sendComment()).rejects.toThrow('No answer.');
  isOnline = true;
  for (const body of typed) writeTexts('p/t1', { comment: { body, mentioned_user_ids: [] } });
  await desk.sendComment();

  expect([post, patch].map(({ mock }) => mock.calls.length)).toEqual(writes);
  expect(readTexts('p/t1')).toMatchObject({ comment: emptyComment, lost: null });
});
