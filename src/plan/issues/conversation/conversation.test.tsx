import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../../foundation/api/apiClient';
import { ApiFailure } from '../../../foundation/api/failures';
import { OfflineRequestBlocked } from '../../../foundation/api/offlineGate';
import type { Issue, IssueActivity, IssueComment } from '../../../foundation/records/issue';
import { Store } from '../../../foundation/stores/Store';
import { EntryPages } from '../../rules/EntryPages';
import { issueText } from '../texts/issueText';
import { formatActivityValue } from './activityValues';
import type { IssueCommentRequest } from './buildIssueCommentPayload';
import { clearDraft, isUncertain } from './commentDrafts';
import { Conversation } from './Conversation';
import { ConversationPages } from './ConversationPages';
import { issueTimeline } from './issueTimeline';

const comment = (number: number, fields: Partial<IssueComment> = {}): IssueComment => ({
  id: `c${number}`,
  body: `Truck ${number}`,
  mentioned_user_ids: [],
  created_by: 'tom',
  created_at: `2026-03-01T10:00:00.${String(number).padStart(3, '0')}Z`,
  deleted: false,
  revision: 1,
  ...fields,
});

const noteOf = ({ id, created_at }: IssueComment, fields: Partial<IssueActivity> = {}) => ({
  id: `note-${id}`,
  type: 'comment_created',
  actor_id: 'tom',
  created_at,
  comment_id: id,
  ...fields,
});

/** What the server has, what it was asked for, and how it fails the next writes. */
let comments: IssueComment[];
let asked: string[];
let failures: (Error | null)[];
let sent: IssueCommentRequest[];

const answer = (data: unknown) => ({ data, status: 200, statusText: '', headers: {} }) as never;
const refusal = (status: number) => new ApiFailure('', { status, data: null });

const issue = new Store<Issue | null>(null);
const areColumnsDirty = new Store(false);
const onChanged = vi.fn<() => Promise<void>>();
let conversation: Conversation;

async function write(path: string, body?: unknown) {
  if (body instanceof FormData) asked.push(`upload ${(body.get('file') as File).name}`);
  else if (path.endsWith('comments')) sent.push(body as IssueCommentRequest);
  const failure = failures.shift();
  if (failure) throw failure;
  return answer(comment(sent.length + 100));
}

beforeEach(() => {
  [comments, asked, failures, sent] = [[comment(1)], [], [], []];
  vi.spyOn(apiClient, 'get').mockImplementation(async (path, { params = {} } = {}) => {
    const [offset, limit] = [Number(params.offset), Number(params.limit)];
    asked.push(`${path} ${offset}+${limit}`);
    const all = path.endsWith('comments') ? comments : [];
    return answer({ items: all.slice(offset, offset + limit), total: all.length });
  });
  vi.spyOn(apiClient, 'post').mockImplementation(write);
  vi.spyOn(apiClient, 'patch').mockImplementation(write);
  // What the conversation reads of it.
  issue.set({
    revision: 7,
    can_handoff: true,
    assignee_user_ids: ['tom'],
    task_status_id: 'todo',
    task_revision: 3,
  } as Issue);
  areColumnsDirty.set(false);
  conversation = new Conversation({
    draftId: 'i',
    path: 'issue',
    issue,
    areColumnsDirty,
    onChanged,
    files: new EntryPages('issue/attachments', {}),
  });
  conversation.open();
  return vi.waitUntil(() => !conversation.entries.getSnapshot().isLoading);
});
afterEach(() => {
  clearDraft('i');
  vi.restoreAllMocks();
});

const isLocked = () => isUncertain(conversation.draft.getSnapshot());
const problem = () => conversation.state.getSnapshot().problem;

it('reads the latest comments first, older ones page by page, and keeps those', async () => {
  comments = Array.from({ length: 75 }, (_, index) => comment(index + 1));
  asked = [];
  const pages = new ConversationPages('issue');
  await pages.load();
  expect(pages.getSnapshot().comments.at(0)?.id).toBe('c46');
  await pages.loadOlder();
  await pages.loadOlder();
  expect(asked.filter((request) => request.startsWith('issue/comments'))).toEqual([
    'issue/comments 0+30',
    'issue/comments 45+30',
    'issue/comments 15+30',
    'issue/comments 0+15',
  ]);
  comments = [comment(1, { body: 'Changed' }), ...comments.slice(1), comment(76)];
  await pages.load();
  const { comments: held, offset } = pages.getSnapshot();
  expect([held.length, held[0]?.body, offset]).toEqual([76, 'Changed', 0]);
});

it.each<[string, (pages: ConversationPages) => unknown]>([
  ['one is posted', (pages) => pages.add(comment(76))],
  ['all are read anew', (pages) => pages.load()],
])('reads older comments though %s meanwhile', async (_what, happen) => {
  comments = Array.from({ length: 75 }, (_, index) => comment(index + 1));
  const pages = new ConversationPages('issue');
  await pages.load();
  const reading = pages.loadOlder();
  comments = [...comments, comment(76)];
  await Promise.all([happen(pages), reading]);
  const { comments: held, offset, isLoading } = pages.getSnapshot();
  expect([held.length, offset, isLoading]).toEqual([61, 15, false]);
});

it('notes that a comment was made only where the comment is missing or something changed', () => {
  const [first, second, third] = [comment(1), comment(2), comment(3)];
  const moved = noteOf(second, { changes: { status_title: { before: 'A', after: 'B' } } });
  const timeline = issueTimeline([second, first], [noteOf(third), moved, noteOf(first)]);
  expect(timeline.map(({ entry }) => entry.id)).toEqual(['c1', 'c2', 'note-c2', 'note-c3']);
});

const lost = new ApiFailure('Network Error');
const blocked = new OfflineRequestBlocked('offline_action');

it.each<[string, { failures: Error[]; isOnline?: boolean; locks: boolean }]>([
  ['refused', { failures: [refusal(422)], locks: false }],
  ['failed by the server', { failures: [refusal(503)], locks: true }],
  ['lost', { failures: [lost], locks: true }],
  ['held back by the phone', { failures: [blocked], locks: false }],
  ['begun without a network', { failures: [lost], isOnline: false, locks: false }],
  ['lost, and then held back', { failures: [lost, blocked], locks: true }],
  ['lost, and then refused', { failures: [lost, refusal(409)], locks: false }],
])('a comment that was %s', async (_what, { failures: planned, isOnline = true, locks }) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  failures = [...planned];
  conversation.write({ body: 'The gate is open.' });
  for (const _ of planned) await conversation.submitIssueComment();
  expect([isLocked(), problem() !== null]).toEqual([locks, true]);
  expect(conversation.draft.getSnapshot().body).toBe('The gate is open.');

  // Others have commented meanwhile.
  issue.set({ ...issue.getSnapshot(), revision: 8 } as Issue);
  await conversation.submitIssueComment();
  const [first, last] = [sent.at(0), sent.at(-1)];
  expect(last?.expected_revision).toBe(locks ? 7 : 8);
  expect(last?.request_id === first?.request_id).toBe(locks);
  expect(conversation.draft.getSnapshot().body).toBe('');
});

it('sends only those files again that have not arrived', async () => {
  conversation.addFiles([new File(['x'], 'a.PDF'), new File(['x'], 'b.exe')]);
  expect([problem(), conversation.draft.getSnapshot().files]).toEqual(['fileType', []]);
  conversation.addFiles([new File(['x'], 'a.PDF'), new File(['x'], 'b.png')]);
  asked = [];
  failures = [null, refusal(422)];
  await conversation.submitIssueComment();
  expect(sent).toEqual([]);
  await conversation.submitIssueComment();
  expect(asked.filter((request) => request.startsWith('upload'))).toEqual([
    'upload a.PDF',
    'upload b.png',
    'upload b.png',
  ]);
  expect(sent).toMatchObject([{ body: '', attachment_ids: ['c100', 'c100'] }]);
});

it('posts nothing that was discarded while its files were on their way', async () => {
  conversation.write({ body: 'First' });
  conversation.addFiles([new File(['x'], 'a.pdf')]);
  const posting = conversation.submitIssueComment();
  conversation.resetComposer();
  conversation.write({ body: 'Second, not ready yet' });
  await posting;
  expect([sent, conversation.draft.getSnapshot().body]).toEqual([[], 'Second, not ready yet']);
});

it.each([
  ['saved', () => conversation.submitIssueComment()],
  ['read anew', () => conversation.refreshConversationDraft()],
])('clears nothing that was begun since an old comment was to be %s', async (_what, send) => {
  conversation.edit(comment(1));
  conversation.write({ body: 'Changed' });
  const sending = send();
  conversation.resetComposer();
  conversation.write({ body: 'A new one' });
  await sending;
  expect(conversation.draft.getSnapshot()).toMatchObject({ body: 'A new one', edited: null });
});

it('leaves what is typed while a comment is on its way for the next one', async () => {
  conversation.write({ body: 'The gate is open.' });
  conversation.addFiles([new File(['x'], 'a.pdf')]);
  const posting = conversation.submitIssueComment();
  conversation.write({ body: 'The gate is open. Who' });
  await posting;
  conversation.write({ body: `${conversation.draft.getSnapshot().body} has closed it?` });
  await conversation.submitIssueComment();
  expect(sent.map(({ body }) => body)).toEqual(['The gate is open.', 'Who has closed it?']);
});

it('moves the task only when the user said so, and its columns stand still', async () => {
  const move = (taskStatusId: string) =>
    issue.set({ ...issue.getSnapshot(), task_status_id: taskStatusId } as Issue);
  conversation.write({ statusId: 'review' });
  areColumnsDirty.set(true);
  await conversation.submitIssueComment();
  expect([problem(), sent]).toEqual(['workflowDirty', []]);
  areColumnsDirty.set(false);
  move('doing');
  expect(conversation.draft.getSnapshot().statusId).toBe('review');
  // A colleague has done it; where the task goes from there is theirs.
  move('review');
  move('done');
  conversation.write({ body: 'Well done.' });
  await conversation.submitIssueComment();
  expect(sent).toEqual([expect.not.objectContaining({ status_id: expect.anything() })]);
});

it('posts a mere comment though others have written meanwhile, and shows what', async () => {
  onChanged.mockImplementationOnce(async () => issue.patch({ revision: 8 }));
  comments = [comment(1), comment(2, { body: 'Stop, the crane is broken.' })];
  failures = [refusal(409)];
  conversation.write({ body: 'Well done.' });
  await conversation.submitIssueComment();
  expect(sent.map(({ expected_revision: revision }) => revision)).toEqual([7, 8]);
  expect([problem(), conversation.draft.getSnapshot().body]).toEqual([null, '']);
  expect(conversation.entries.getSnapshot().comments.map(({ id }) => id)).toEqual([
    'c1',
    'c2',
    'c102',
  ]);
});

it('gives up changing a comment that was deleted meanwhile', async () => {
  conversation.edit(comment(1));
  conversation.write({ body: 'Changed' });
  failures = [refusal(409)];
  await conversation.submitIssueComment();
  expect([problem(), conversation.draft.getSnapshot().body]).toEqual(['conflict', 'Changed']);
  comments = [comment(1, { body: 'Theirs', revision: 2 })];
  await conversation.refreshConversationDraft();
  expect(conversation.draft.getSnapshot()).toMatchObject({
    body: 'Theirs',
    edited: { revision: 2 },
  });
  comments = [comment(1, { deleted: true })];
  await conversation.refreshConversationDraft();
  expect(conversation.draft.getSnapshot().edited).toBeNull();
});

it('takes a changed comment for saved when only the answer was lost', async () => {
  conversation.edit(comment(1));
  conversation.write({ body: 'Changed' });
  failures = [lost, refusal(409)];
  await conversation.submitIssueComment();
  expect(conversation.draft.getSnapshot().body).toBe('Changed');
  comments = [comment(1, { body: 'Changed', revision: 2 })];
  await conversation.submitIssueComment();
  expect([problem(), conversation.draft.getSnapshot().edited]).toEqual([null, null]);
});

it.each<[string, unknown, string]>([
  ['body', '', 'None'],
  ['label_ids', [], 'None'],
  ['label_ids', ['data', 'gone'], 'Data, Archived'],
  ['assignee_user_ids', ['gone'], 'Former member'],
  ['state', 'resolved', 'Closed'],
  ['title', 'resolved', 'resolved'],
  ['task_id', { title: 'Paint the bays' }, 'Paint the bays'],
  ['task_id', { id: 't' }, 'Updated'],
])('shows %s %j as %s', (field, value, shown) => {
  const nameOf = (_field: string, id: string) => (id === 'data' ? 'Data' : undefined);
  expect(formatActivityValue(field, value, { texts: issueText('en'), nameOf })).toBe(shown);
});
