/*
 * Runs the plan routes through testWorld as a signed-in visitor would, from reading the seeded
 * plan to writing tasks, columns, generated plans and proposals. Most writes to tasks go through
 * write, which reads the task's current revision first, and outcome turns an answer into one
 * comparable value. Each test calls testWorld itself, and the counts it expects rest on the seed
 * plus its own writes. Where colleagues or background work have to act, the test uses control.
 */
import { randomUUID } from 'node:crypto';
import { expect, it } from 'vitest';
import type { Issue, IssueListPage } from '../../src/foundation/records/issue.ts';
import type { Schedule, ScheduleTask, TaskActivity } from '../../src/foundation/records/plan.ts';
import { testWorld } from '../testWorld.ts';

type Visit = Awaited<ReturnType<ReturnType<typeof testWorld>['visit']>>;
type Answer = Schedule & { created_issue?: Issue; pending_issue_id?: string };

const harbour = 'harbour-logistics';
const plan = `/schedules/${harbour}-plan-2`;

/**
 * The titles must match the seed exactly; a wrong one gives undefined despite the type, and the
 * test breaks where it first reads the task.
 */
const taskIn = (schedule: Schedule, title: string) =>
  schedule.tasks.find((task) => task.title === title)!;

/** Writes to a task as the client does, and tells the status or the refusal's code. */
async function write({ get, request }: Visit, title: string, fields: object, id = randomUUID()) {
  // Reading the task right before the write keeps its revision current, so a refusal seen through
  // this helper comes from the rule under test and not from old data.
  const task = taskIn(await get<Schedule>(plan), title);
  const body = { ...fields, expected_revision: task.revision, request_id: id };
  return request('PATCH', `${plan}/tasks/${task.id}`, body);
}

/**
 * A success gives the number of its status and a refusal gives its code, so one column of a table
 * can hold either kind of expectation.
 */
const outcome = async (answer: Response) =>
  answer.ok ? answer.status : ((await answer.json()) as { detail: { code: string } }).detail.code;

const issue = {
  title: 'Try it at night',
  body: '',
  issue_type: 'testing',
  assignee_user_ids: ['yuki'],
  milestone_id: null,
  label_ids: [],
};

it('has a plan of every kind of task, in use beside a former one', async () => {
  const { get } = await testWorld().visit(harbour);
  const versions = await get<Schedule[]>('/schedules');
  expect(versions.map(({ is_active: isActive }) => isActive)).toEqual([true, false]);
  const schedule = await get<Schedule>(plan);
  expect(schedule.tasks.length).toBeGreaterThan(35);
  const columns = new Set(schedule.tasks.map(({ status_id: id }) => id));
  // As many different status ids as columns means that no column of the seeded plan stands empty,
  // which later tests rely on when they try to remove one.
  expect(columns.size).toBe(schedule.workflow_columns.length);
  const issues = await get<IssueListPage>('/issues?state=all&offset=0&limit=25');
  expect(issues.total).toBe(60);
  expect(issues.items.some(({ origin }) => origin === 'transition')).toBe(true);
  const { items } = await get<IssueListPage>('/issues?state=all&offset=0&limit=25&q=at%20night');
  expect(items.map(({ comment_count: count }) => count)).toContain(75);
});

// Every row gets its own call of testWorld, so the rows that succeed don't change the task for
// those after them. The moves follow the order of checks in moveRefusal: the step to done fails on
// its missing predecessor before anything else is looked at, the step to yard_test lacks the issue
// that this column asks for, and going back from a finished column needs a progress.
it.each<[string, string, object, string | number]>([
  ['tom', 'Thank everybody', { title: 'Thanks' }, 200],
  ['kenji', 'Night shift follows', { title: 'Nights' }, 200],
  ['kenji', 'Night shift follows', { manager_user_ids: ['kenji'] }, 'forbidden'],
  ['yuki', 'Night shift follows', { progress: 40 }, 200],
  ['yuki', 'Night shift follows', { title: 'Nights' }, 'forbidden'],
  ['nadia', 'Night shift follows', { progress: 40 }, 'forbidden'],
  ['tom', 'Night shift follows', { status_id: 'done' }, 'required_predecessor'],
  ['tom', 'Night shift follows', { status_id: 'yard_test' }, 'issue_title_required'],
  ['tom', 'Third draft of the screens', { status_id: 'sign_off' }, 'issue_only_transition'],
  ['tom', 'Connect the weighbridge', { status_id: 'todo' }, 'reopen_progress_required'],
  ['tom', 'Arrival times on the phone', { assignee_user_ids: ['lena'] }, 'invalid_member'],
])('%s writes to "%s": %o gives %s', async (who, title, fields, expected) => {
  const email = who === 'tom' ? 'tom@brandt.example' : `${who}@velmio.example`;
  const visit = await testWorld().visit(harbour, email);
  expect(await outcome(await write(visit, title, fields))).toBe(expected);
});

it('does a write once, however often it comes, and refuses one that rests on old data', async () => {
  const { visit, control } = testWorld();
  const tom = await visit(harbour);
  const move = { status_id: 'yard_test', issue };
  const before = taskIn(await tom.get<Schedule>(plan), 'Night shift follows');
  // Built once with a fixed request_id and revision, so that a plain send() repeats exactly the
  // same write, while an argument changes a single field of it.
  const body = { ...move, expected_revision: before.revision, request_id: randomUUID() };
  const send = (changed = {}) =>
    tom.request('PATCH', `${plan}/tasks/${before.id}`, { ...body, ...changed });

  const first = (await (await send()).json()) as Answer;
  expect(first.created_issue).toMatchObject({
    origin: 'transition',
    task_id: before.id,
    source_transition: {
      changes: { status_title: { before: 'In progress', after: 'Yard test' } },
    },
  });
  // A colleague changes the task between the two sends. The repeat still has to equal the first
  // answer, old priority included, which shows that the stored answer is sent again and not a
  // newly made one.
  await control(`plans/${harbour}/task`, { title: before.title, fields: { priority: 'urgent' } });
  expect(await (await send()).json()).toEqual(first);
  // A new request_id makes this a new write, and now the outdated revision counts.
  expect(await outcome(await send({ request_id: randomUUID() }))).toBe('revision_conflict');
  // The old request_id with another column is neither a repeat nor a new write, and is refused.
  expect((await send({ status_id: 'todo' })).status).toBe(422);
  // Four sends leave one more issue than the 60 of the seed.
  const { total } = await tom.get<IssueListPage>('/issues?state=all&offset=0&limit=1');
  expect(total).toBe(61);
});

it('finishes and reopens a task with the progress it had', async () => {
  const visit = await testWorld().visit(harbour);
  const title = 'Day shift works with the new board';
  const read = async () => taskIn(await visit.get<Schedule>(plan), title);
  await write(visit, title, { status_id: 'done' });
  // The seeded progress of 90 is kept aside when the task is finished. The write before isn't
  // checked itself; had it been refused, this would fail.
  expect(await read()).toMatchObject({
    previous_progress: 90,
    actual_end_at: expect.any(String) as string,
  });
  // Leaving a finished column needs a progress, else the answer is reopen_progress_required.
  await write(visit, title, { status_id: 'in_progress', progress: 70 });
  expect(await read()).toMatchObject({ progress: 70, actual_end_at: null });
  const { items } = await visit.get<{ items: TaskActivity[] }>(
    `${plan}/tasks/${(await read()).id}/activity?offset=0&limit=30`,
  );
  // The activity comes with the latest first, so the first two entries are the reopening and the
  // finishing.
  expect(items.slice(0, 2).map(({ type }) => type)).toEqual(['transition', 'transition']);
});

it('refuses columns that contradict each other or hold tasks', async () => {
  const { get, request } = await testWorld().visit(harbour);
  const { workflow_columns: columns, revision } = await get<Schedule>(plan);
  const change = (id: string, fields: object) =>
    columns.map((column) => (column.id === id ? { ...column, ...fields } : column));
  // Makes one column a step that tasks must stand in before they may enter the target column.
  const step = (id: string, target: string) =>
    change(id, { required: true, required_for_status_ids: [target] });
  // The order counts. The first four are refused and leave the revision alone; the reversed
  // columns are accepted, so the last attempt, which still names the revision read at the start,
  // meets a conflict.
  const attempts: [object[], string | number][] = [
    [step('done', 'sign_off'), 'workflow_cycle'],
    [step('done', 'gone'), 'workflow_reference'],
    [columns.slice(1), 'column_in_use'],
    [change('todo', { kind: 'done' }), 'column_kind_in_use'],
    [columns.toReversed(), 200],
    [columns, 'revision_conflict'],
  ];
  const outcomes = [];
  // One after the other and not in parallel, because the last outcome depends on the write before
  // it.
  for (const [wanted] of attempts) {
    const body = { columns: wanted, expected_revision: revision };
    outcomes.push(await outcome(await request('PATCH', `${plan}/workflow`, body)));
  }
  expect(outcomes).toEqual(attempts.map(([, expected]) => expected));
});

it('writes a plan from what the sources say, and proposes changes to it', async () => {
  const { visit, control } = testWorld();
  await control('work', { pace: 'hurried' });
  const { get, request } = await visit(harbour);
  const documents = await get<{ id: string; ingestion_status: string }[]>('/documents');
  // Sources that aren't done would have the request for proposals refused with
  // proposal_source_unavailable.
  const read = documents.filter(({ ingestion_status: status }) => status === 'done');
  const sources = {
    document_ids: read.map(({ id }) => id),
    recording_ids: [],
    output_language: 'ja',
  };
  const answer = await request('POST', '/schedules/generate', {
    ...sources,
    start_at: '2025-03-03T00:00:00.000Z',
    end_at: '2025-05-30T23:59:59.000Z',
  });
  const schedule = (await answer.json()) as Schedule;
  // ISO times of one format sort as text in the order of time, and a task without an end becomes
  // an empty string, which sorts first and can't pass for the last day.
  const lastDays = schedule.tasks.map(({ end_at: end }) => end ?? '');
  expect(lastDays.toSorted().at(-1)).toBe('2025-05-30T23:59:59.000Z');
  const versions = await get<Schedule[]>('/schedules');
  expect(versions.filter(({ is_active: isActive }) => isActive).map(({ id }) => id)).toEqual([
    schedule.id,
  ]);

  const base = `/schedules/${schedule.id}/proposals`;
  expect((await request('POST', base, sources)).status).toBe(201);
  // The answer to the POST is an empty object, so the proposals are read from the list. The one
  // for a new task stands first there and is the one sure to have a title among its changes.
  const [proposal] = await get<{ id: string; changes: { title: { after: string } } }[]>(
    `${base}?offset=0&limit=30`,
  );
  // Sent twice with the same request_id. By the second time the proposal is no longer pending and
  // would be refused as a conflict, so equal tasks show that the first answer was repeated and
  // nothing was added again.
  const apply = () =>
    request('POST', `${base}/${proposal!.id}/apply`, { request_id: proposal!.id });
  const applied = (await (await apply()).json()) as Schedule;
  expect(applied.tasks.at(-1)).toMatchObject({ title: proposal!.changes.title.after });
  expect(((await (await apply()).json()) as Schedule).tasks).toEqual<ScheduleTask[]>(applied.tasks);
});
