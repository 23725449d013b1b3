/*
 * Drives the issue routes through visits to a test world and checks the rules that cross several
 * of them: search and counts, a comment that hands a task on, paging, and archived labels. Each
 * test makes a world of its own, so changes in one don't reach the next. The titles, people and
 * totals expected here come from that world's sample data, and changing the data can break the
 * tests.
 */
import { randomUUID } from 'node:crypto';
import { expect, it } from 'vitest';
import type {
  Issue,
  IssueComment,
  IssueCommentResult,
  IssueListPage,
} from '../../../src/foundation/records/issue.ts';
import type { Schedule } from '../../../src/foundation/records/plan.ts';
import { testWorld } from '../../testWorld.ts';

const harbour = 'harbour-logistics';

const findIssue = async (
  { get }: Awaited<ReturnType<ReturnType<typeof testWorld>['visit']>>,
  words: string,
) => {
  // Both states are searched, and the first hit is taken, so the words should fit one issue alone.
  const query = new URLSearchParams({ state: 'all', offset: '0', limit: '25', q: words });
  const { items } = await get<IssueListPage>(`/issues?${query}`);
  return items[0]!;
};

it('finds by words, number and people, and counts both states whatever is shown', async () => {
  const { get } = await testWorld().visit(harbour);
  const list = (query: string) => get<IssueListPage>(`/issues?offset=0&limit=25&${query}`);
  const open = await list('state=open&sort=newest&scope=all');
  const resolved = await list('state=resolved&sort=activity');
  // Each list is asked for one state, yet the counts that come with the open one must match the
  // totals of both.
  expect([open.open_count, open.resolved_count]).toEqual([open.total, resolved.total]);
  expect(open.total + resolved.total).toBe(60);
  // %23 is an encoded "#". The check is toContain because a title or text with "#12" in it would
  // be found as well.
  expect((await list('state=all&q=%2312')).items.map(({ number }) => number)).toContain(12);
  const mine = await list('state=open&scope=assigned');
  expect(mine.items.every((issue) => issue.assignee_user_ids?.includes('tom'))).toBe(true);
  expect((await list('state=open&scope=mentioned')).total).toBeGreaterThan(0);
});

it('posts a comment once, with its file, and hands the task on', async () => {
  const visit = await testWorld().visit(harbour, 'yuki@velmio.example');
  const issue = await findIssue(visit, 'Third draft');
  const base = `/issues/${issue.id}`;
  const form = new FormData();
  form.append('file', new File(['12 of 14'], 'gloves.txt', { type: 'text/plain' }));
  // Staged first, as a client does while the comment is still being written.
  form.append('staged', 'true');
  form.append('request_id', randomUUID());
  const staged = await visit.request('POST', `${base}/attachments`, form);
  const { id: fileId } = (await staged.json()) as { id: string };
  // The staged file exists but must not show in the list yet.
  expect((await visit.get<{ total: number }>(`${base}/attachments?offset=0&limit=100`)).total).toBe(
    0,
  );

  // Carries two revisions: the issue's, and the task's because a status is sent.
  const comment = {
    body: 'It works with gloves.',
    mentioned_user_ids: ['tom'],
    expected_revision: issue.revision,
    attachment_ids: [fileId],
    status_id: 'sign_off',
    expected_task_revision: issue.task_revision,
    assignee_user_ids: ['kenji'],
    request_id: randomUUID(),
  };
  // Sends the very same body at each call, request_id included.
  const post = async () => {
    const answer = await visit.request('POST', `${base}/comments`, comment);
    return (await answer.json()) as IssueCommentResult & { schedule: Schedule };
  };
  // One post is expected to do it all: move the task, replace the assignee, claim the file and
  // return the changed schedule.
  const result = await post();
  expect(result.issue).toMatchObject({
    task_status_id: 'sign_off',
    assignee_user_ids: ['kenji'],
    comment_count: 1,
  });
  expect(result.attachments).toMatchObject([{ filename: 'gloves.txt', comment_id: result.id }]);
  expect(result.schedule.tasks.find(({ id }) => id === issue.task_id)).toMatchObject({
    status_id: 'sign_off',
  });
  // The repeat has to give the first answer again, not a second comment or a refusal, although the
  // issue's revision has moved on since.
  expect(await post()).toEqual(result);
  // It is no longer Yuki's to hand on.
  const next = { ...comment, body: 'And again', attachment_ids: [], request_id: randomUUID() };
  // Kenji has the issue now. The revision 99 is wrong on purpose: a 403 shows that the right to
  // hand on is checked before the revision.
  const late = await visit.request('POST', `${base}/comments`, { ...next, expected_revision: 99 });
  expect(late.status).toBe(403);
});

it('hands out a long talk by parts, the oldest first', async () => {
  const visit = await testWorld().visit(harbour);
  const { id } = await findIssue(visit, 'Osaka gate at night');
  const { items, total } = await visit.get<{ items: IssueComment[]; total: number }>(
    `/issues/${id}/comments?offset=45&limit=30`,
  );
  // Offset 45 of 75 leaves exactly 30, so this is the last part, and it is full.
  expect([items.length, total]).toEqual([30, 75]);
  const times = items.map(({ created_at: time }) => time);
  expect(times).toEqual(times.toSorted());
});

it('lets an archived label stay where it is, and nowhere else; names are taken once', async () => {
  const tom = await testWorld().visit(harbour);
  const { items } = await tom.get<{ items: { id: string; name: string }[] }>(
    '/issue-labels?include_archived=true',
  );
  const archived = items.find(({ name }) => name === 'old board')!.id;
  // Gives the status alone. It sends the revision the issue had when it was found, so it suits one
  // change per issue.
  const change = async (issue: Issue, fields: object) => {
    const body = { ...fields, expected_revision: issue.revision, request_id: randomUUID() };
    return (await tom.request('PATCH', `/issues/${issue.id}`, body)).status;
  };
  const owner = await findIssue(tom, 'paper lists');
  const other = await findIssue(tom, 'colour blind');
  // The owner keeps its archived label while its title changes (200), and the other issue can't
  // take that label (422). "Hardware" is held by a live label (409), but "Old board" is free
  // (201), since the entry of that name, in other case, is archived.
  expect([
    await change(owner, { label_ids: [archived], title: 'Paper' }),
    await change(other, { label_ids: [archived] }),
    (await tom.request('POST', '/issue-labels', { name: 'Hardware' })).status,
    (await tom.request('POST', '/issue-labels', { name: 'Old board' })).status,
  ]).toEqual([200, 422, 409, 201]);
});
