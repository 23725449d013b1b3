import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../../foundation/api/apiClient';
import { ApiFailure } from '../../../foundation/api/failures';
import type { Issue } from '../../../foundation/records/issue';
import type { Schedule } from '../../../foundation/records/plan';
import { Store } from '../../../foundation/stores/Store';
import { issueProblem } from '../texts/issueErrorMessage';
import { IssueDesk } from './IssueDesk';

afterEach(() => vi.restoreAllMocks());

const issue = {
  id: 'i',
  revision: 4,
  schedule_id: 'plan',
  task_id: 't',
  task_revision: 2,
} as Issue;
const plan = (id: string, revision: number) =>
  ({ schedule: { id, tasks: [{ id: 't', revision }] } as Schedule }) as never;

/** A desk whose issue the list has shown, and how often the issue was read. */
function openDesk(read: () => Issue) {
  const versions = new Store(plan('plan', 2));
  const seeIssue = vi.fn<(changed: Issue) => void>();
  let reads = 0;
  vi.spyOn(apiClient, 'get').mockImplementation(async (path) => {
    const isIssue = path.endsWith('/i');
    if (isIssue) reads += 1;
    return { data: isIssue ? read() : { items: [], total: 0 } } as never;
  });
  const desk = new IssueDesk({
    issueId: 'i',
    plan: { projectId: 'p', versions, columns: new Store({ dirty: false }) } as never,
    lists: {
      state: new Store({ page: { items: [issue] } }),
      seeIssue,
      applyIssueChange: vi.fn<() => void>(),
    } as never,
  });
  desk.open();
  const settled = () => vi.waitFor(() => expect(desk.state.getSnapshot().isLoading).toBe(false));
  return { desk, versions, seeIssue, settled, countReads: () => reads };
}

it('reads the issue once more when its task has moved on in the plan', async () => {
  const { desk, versions, settled, seeIssue, countReads } = openDesk(() => issue);
  expect(desk.issue.getSnapshot()).toBe(issue);
  await settled();
  expect([countReads(), seeIssue.mock.calls.length]).toEqual([1, 1]);
  versions.set(plan('other', 9));
  expect(countReads()).toBe(1);
  versions.set(plan('plan', 3));
  versions.set(plan('plan', 3));
  expect(countReads()).toBe(2);
});

it('shows no issue that is gone, though the list still has it', async () => {
  const { desk, settled } = openDesk(() => {
    throw new ApiFailure('', { status: 404, data: null });
  });
  await settled();
  expect(desk.issue.getSnapshot()).toBeNull();
  expect(issueProblem(desk.state.getSnapshot().failure)).toBe('missing');
});

it('forgets why it could not read once it could, but not why the issue stayed open', async () => {
  const { desk, settled } = openDesk(() => ({ ...issue, state: 'open', can_close: true }));
  await settled();
  const get = vi.mocked(apiClient.get);
  const read = get.getMockImplementation()!;
  const refusal = new ApiFailure('', { status: 403, data: null });
  const haveFailed = () =>
    [desk.state, desk.conversation.entries].map((store) => store.getSnapshot().failure !== null);
  get.mockRejectedValue(refusal);
  desk.open();
  await vi.waitFor(() => expect(haveFailed()).toEqual([true, true]));
  vi.spyOn(apiClient, 'patch').mockRejectedValue(refusal);
  await desk.toggleIssueState();
  get.mockImplementation(read);
  desk.open();
  await vi.waitFor(() => expect(haveFailed()).toEqual([false, false]));
  expect(desk.state.getSnapshot().problem).toBe('forbidden');
});

it.each([
  ['though somebody has commented', { state: 'open' }, 409, 2],
  ['though the answer was lost', { state: 'resolved' }, 503, 1],
] as const)('closes an issue once, %s', async (_what, stored, status, writes) => {
  const open = { ...issue, state: 'open', can_close: true } as Issue;
  let latest = open;
  const { desk, settled } = openDesk(() => latest);
  await settled();
  latest = { ...open, ...stored, revision: 5 };
  const patch = vi
    .spyOn(apiClient, 'patch')
    .mockRejectedValueOnce(new ApiFailure('', { status, data: null }));
  patch.mockResolvedValue({ data: { ...open, state: 'resolved', revision: 6 } } as never);
  await desk.toggleIssueState();
  expect(patch).toHaveBeenCalledTimes(writes);
  expect(desk.issue.getSnapshot()?.state).toBe('resolved');
  expect(desk.state.getSnapshot()).toMatchObject({ isClosing: false, problem: null });
});
