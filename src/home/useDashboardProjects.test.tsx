/*
 * Drives the hook against a mocked GET whose promises stay open until a test answers them, so each
 * test decides the order in which answers arrive. Tests render through `open`, answer within
 * `settle` and compare the pair that `shown` gives. Where the hook's result can't tell what was
 * stored, the cache is read directly.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../foundation/api/apiClient';
import { getCachedProjects, setCachedProjects } from '../foundation/api/projectsListCache';
import type { Project } from '../foundation/records/project';
import { forgetFormerUser } from '../foundation/session/userScopedState';
import { readProjectsAhead, useDashboardProjects } from './useDashboardProjects';

const listOf = (name: string): Project[] => [
  { id: name, name, owner_id: 'o', created_at: '2024-01-01T00:00:00' },
];

/** The requests on their way, the oldest first; each is answered by hand. */
let requests: { succeed: (list: Project[]) => void; fail: () => void }[];

beforeEach(() => {
  requests = [];
  // Several tests use the user 'tom', so a list cached for him by one would otherwise turn up in
  // the next.
  forgetFormerUser();
  vi.spyOn(apiClient, 'get').mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        requests.push({
          succeed: (data) => resolve({ data, status: 200, statusText: 'OK', headers: {} } as never),
          fail: () => reject(new Error('no answer')),
        });
      }),
  );
});
afterEach(() => vi.restoreAllMocks());

const open = (userId?: string) =>
  renderHook((user: string | undefined) => useDashboardProjects(user), { initialProps: userId });

/** Lets something happen; what changed by it is told in a turn of its own. */
const settle = (happen: () => void) =>
  act(async () => {
    happen();
    // The 5 ms keep act open while promise callbacks run and the state they set is rendered;
    // without them an expect could read the screen before the answer.
    await new Promise((told) => setTimeout(told, 5));
  });

type Home = ReturnType<typeof open>;
/**
 * No projects join to an empty string, so ['', 'loading'] stands for a list still awaited.
 */
const shown = ({ result }: Home) => [
  result.current.projects.map(({ name }) => name).join(),
  result.current.isLoading ? 'loading' : 'ready',
];

it('asks once somebody is signed in, and shows the newest answer whatever comes first', async () => {
  const home = open();
  expect(requests).toHaveLength(0);
  home.rerender('tom');
  expect(shown(home)).toEqual(['', 'loading']);

  await settle(() => void home.result.current.reload());
  // The reload is requests[1], the first read requests[0]. The older answer comes last and must
  // replace 'new' neither on the screen nor in the cache.
  await settle(() => requests[1]?.succeed(listOf('new')));
  await settle(() => requests[0]?.succeed(listOf('old')));
  expect(shown(home)).toEqual(['new', 'ready']);
  expect(getCachedProjects('tom')?.projects).toEqual(listOf('new'));
});

it.each([
  ['without asking within 30 s', 29_000, 0],
  ['and asks again after 30 s', 31_000, 1],
])('shows the last list at once %s', async (_name, ageMs, asked) => {
  setCachedProjects('tom', listOf('held'), Date.now() - ageMs);
  const home = open('tom');
  expect(shown(home)).toEqual(['held', 'ready']);
  expect(requests).toHaveLength(asked);

  // At 29 s there is no request, so the optional call does nothing; at 31 s the failure must leave
  // the held rows standing.
  await settle(() => requests[0]?.fail());
  expect(shown(home)).toEqual(['held', 'ready']);
});

it('asks once where the page is there before its list is read ahead', async () => {
  localStorage.setItem('velmio_user', JSON.stringify({ id: 'tom' }));
  const home = open('tom');
  await settle(() => requests[0]?.succeed(listOf('mine')));
  await readProjectsAhead();
  expect(requests).toHaveLength(1);
  expect(shown(home)).toEqual(['mine', 'ready']);
});

it('keeps the lists of two users apart', async () => {
  const home = open('tom');
  // The user changes while the first request is open; its late answer must not reach the next
  // user's screen or cache.
  act(forgetFormerUser);
  home.rerender('aiko');
  await settle(() => requests[0]?.succeed(listOf("tom's")));
  expect(shown(home)).toEqual(['', 'loading']);
  expect(getCachedProjects('aiko')).toBeNull();
});
