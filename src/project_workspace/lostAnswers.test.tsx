/*
 * Checks that a write whose answer got lost is neither done twice nor reported wrongly. The calls
 * of `apiClient` are replaced by a small server in memory: `take` records a post and changes
 * `lists`, and reads are answered from those same lists. The tests let a write reach the lists, or
 * not, and then throw, so that the requests have to find out from the server's rows what became of
 * it.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../foundation/api/apiClient';
import { ApiFailure } from '../foundation/api/failures';
import { storeUser } from '../foundation/api/storedSession';
import { useProjectCreation } from '../foundation/projects/useProjectCreation';
import type { UserAccount } from '../foundation/records/account';
import { forgetFormerUser } from '../foundation/session/userScopedState';
import {
  addContributionComment,
  approveContribution,
  attachFiles,
  createContribution,
  deleteContributionComment,
  setContributionStatus,
} from './contributions/contributionRequests';
import { createSummary, renameSummary } from './summaries/summaryRequests';

type Row = { id: string } & Record<string, unknown>;

const project = '/api/v1/projects/p';
const contribution = `${project}/contributions/c`;
const address = { projectId: 'p', contributionId: 'c' };

/** The server's lists by path, the posts that reached it, and whether the line is dead. */
let lists: Record<string, Row[]>;
let posts: string[];
let isLineDead: boolean;

/**
 * Stores the new empty list under its path, so that rows pushed later are found by the next read.
 */
const rowsOf = (path: string) => (lists[path] ??= []);

function take(path: string, body: unknown): unknown {
  posts.push(path);
  // Counted after the push above, so the first post gives `new 1`; files sent in one post share
  // that id.
  const id = `new ${posts.length}`;
  // An approval adds no row: it changes the contribution itself, the first row under its own path.
  if (path.endsWith('/approve')) return Object.assign(rowsOf(contribution)[0]!, approved);
  if (body instanceof FormData) {
    const files = (body.getAll('files') as File[]).map(({ name, size }) => ({ id, name, size }));
    return rowsOf(path).push(...files) && rowsOf(path);
  }
  // The body is spread last, so its fields win over the defaults, which mark the row as written by
  // the stored user.
  const row = { id, created_by: 'me', generated_by: 'me', ...(body as object) };
  rowsOf(path).push(row);
  return row;
}

const approved = { status: 'approved' };

beforeEach(() => {
  forgetFormerUser();
  storeUser({ id: 'me' } as UserAccount);
  [posts, isLineDead] = [[], false];
  // The same array stands under both paths, so a status changed through one is seen through the
  // other.
  const open = [{ id: 'c', status: 'open' }];
  lists = { [`${project}/contributions`]: open, [contribution]: open };
  vi.spyOn(apiClient, 'get').mockImplementation(async (path) => {
    if (isLineDead) throw new ApiFailure('No line.');
    // A copy, because `take` and the patches change rows in place and an answer already given must
    // not change with them.
    return { data: structuredClone(rowsOf(path)) } as never;
  });
  vi.spyOn(apiClient, 'post').mockImplementation(async (path, body) => {
    return { data: take(path, body) } as never;
  });
});
afterEach(() => vi.restoreAllMocks());

const newProject = {
  name: 'Quay',
  workspace_category: 'other',
  status: 'planning',
  members: [],
} as const;
const draft = { name: 'Week 1', prompt: '', selectedDocumentIds: ['d'], selectedRecordingIds: [] };

/**
 * Alike in name and size, the fields the server's rows keep besides the id, so one arrived file
 * could pass for both.
 */
const twoFiles = [new File(['1'], 'a.txt'), new File(['1'], 'a.txt')];

function createProject() {
  const { result } = renderHook(() => useProjectCreation('/api/v1/projects'));
  // The fresh array replaces the one that `as const` made readonly. Each call also renders a new
  // hook, so the second try cannot lean on state inside the first.
  return act(() => result.current.create({ ...newProject, members: [] }));
}

it.each<[string, () => Promise<unknown>]>([
  ['a contribution', () => createContribution('p', { title: 'Bays', body: 'Paint them.' })],
  ['its files', () => attachFiles(address, twoFiles)],
  ['a comment', () => addContributionComment(address, 'Yes')],
  ['an approval', () => approveContribution(address, { note: 'Good', attachmentIds: ['f'] })],
  ['a summary', () => createSummary('p', draft, 'en')],
  ['a project', createProject],
])('writes %s once, though the line fails before its answer', async (_name, write) => {
  // The post is stored before the line dies. Reads fail from then on too, so the first try cannot
  // learn that it arrived and has to reject.
  vi.mocked(apiClient.post).mockImplementationOnce(async (path, body) => {
    take(path, body);
    isLineDead = true;
    throw new ApiFailure('No line.');
  });
  await expect(write()).rejects.toThrow('No line.');
  isLineDead = false;
  await write();
  // The second `write()` ran with the line back and had to recognise the stored row; posting again
  // would make this 2.
  expect(posts).toHaveLength(1);
});

it('tells a change as done when only its answer was lost', async () => {
  const path = `${project}/summaries`;
  lists[path] = [{ id: 's', title: 'Old' }];
  vi.spyOn(apiClient, 'patch').mockImplementation(async (onePath, body) => {
    // Changes the stored row before throwing, so reading it again shows the change as done.
    const [row] = rowsOf(onePath.startsWith(path) ? path : contribution);
    Object.assign(row!, body);
    throw new ApiFailure('No line.');
  });
  expect(await renameSummary('p', 's', 'New')).toMatchObject({ title: 'New' });
  await setContributionStatus(address, 'closed');
  expect(lists[contribution]).toMatchObject([{ status: 'closed' }]);
});

it('takes no colleague’s words for those that never arrived', async () => {
  // Stores only the colleague's row, with the same text; the user's own post is lost. `created_by`
  // is what tells the two apart, and the second call then reaches the ordinary mock.
  vi.mocked(apiClient.post).mockImplementationOnce(async (path) => {
    rowsOf(path).push({ id: 'x', body: 'Yes', created_by: 'tom' });
    throw new ApiFailure('No line.');
  });
  await expect(addContributionComment(address, 'Yes')).rejects.toThrow('No line.');
  expect(await addContributionComment(address, 'Yes')).toMatchObject({ created_by: 'me' });
});

it('counts a comment as deleted that a colleague has deleted before', async () => {
  vi.spyOn(apiClient, 'delete').mockRejectedValue(new ApiFailure('', { status: 404, data: null }));
  await expect(deleteContributionComment(address, 'gone')).resolves.toBeUndefined();
});
