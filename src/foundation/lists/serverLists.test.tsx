import { act, renderHook, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../api/apiClient';
import { forgetFormerUser } from '../session/userScopedState';
import { addRow } from './addRow';
import { changeServerList } from './serverLists';
import { usePagedList } from './usePagedList';
import { useServerList } from './useServerList';

type Params = { page?: number; q?: string };
type Answer = (data: unknown, headers?: object) => void;

/** The reads on their way, the oldest first; each is answered by hand, an error fails it. */
let reads: { params: Params; answer: Answer }[];

beforeEach(() => {
  reads = [];
  forgetFormerUser();
  vi.spyOn(apiClient, 'get').mockImplementation(
    (_path, { params = {} } = {}) =>
      new Promise((resolve, reject) => {
        const answer: Answer = (data, headers = {}) =>
          data instanceof Error ? reject(data) : resolve({ data, headers } as never);
        reads.push({ params, answer });
      }),
  );
});
afterEach(() => vi.restoreAllMocks());

const answer = (index: number, data: unknown, headers?: object) =>
  act(async () => {
    reads[index]?.answer(data, headers);
    // What changed is told in a turn of its own.
    await new Promise((told) => setTimeout(told, 25));
  });

it('never shows rows that are older than a write, and keeps them when the reload fails', async () => {
  const { result } = renderHook(() => useServerList<string>('/names'));
  await answer(0, ['a']);
  await act(async () => void result.current.reload());

  let rename = (_name: string) => {};
  const written = changeServerList<string, string>(
    '/names',
    () => new Promise((resolve) => (rename = resolve)),
    (_rows, name) => [name],
  );
  await act(async () => rename('b'));
  await answer(1, ['a']);
  expect(result.current.items).toEqual(['b']);

  await answer(2, new Error('no answer'));
  expect(await written).toBe('b');
  expect(result.current).toMatchObject({ items: ['b'], isLoading: false });
  expect(result.current.error).not.toBeNull();
});

it('shows what a colleague has done first once a write is refused', async () => {
  const { result } = renderHook(() => useServerList<string>('/names'));
  await answer(0, ['a', 'b']);
  const refused = changeServerList<string, null>(
    '/names',
    () => Promise.reject(new Error('gone')),
    () => [],
  );
  await act(() => expect(refused).rejects.toThrow('gone'));
  await answer(1, ['b']);
  expect(result.current.items).toEqual(['b']);
});

it('shows an added row at once, and also where the server answers without it', async () => {
  const { result } = renderHook(() => useServerList<{ id: string; name?: string }>('/people'));
  await answer(0, [{ id: 'a' }]);
  const post = vi.spyOn(apiClient, 'post').mockResolvedValueOnce({ data: { id: 'b' } } as never);
  post.mockResolvedValueOnce({ data: null } as never);
  const add = (name: string) => act(() => addRow('/people', { name }, { isSame: () => false }));
  await add('Bo');
  const shown = [{ id: 'a' }, { id: 'b', name: 'Bo' }];
  await waitFor(() => expect(result.current.items).toEqual(shown));
  await add('Chi');
  await answer(reads.length - 1, [{ id: 'c' }]);
  expect(result.current.items).toEqual([{ id: 'c' }]);
});

it('shows what a phone has saved only where nothing is held', async () => {
  const saved = { 'x-velmio-offline-cache': 'hit' };
  const { result } = renderHook(() => useServerList<string>('/names'));
  await answer(0, ['a', 'b'], saved);
  expect(result.current.items).toEqual(['a', 'b']);
  const removal = changeServerList<string, null>(
    '/names',
    async () => null,
    () => ['a'],
  );
  await act(() => removal);
  await answer(1, ['a', 'b'], saved);
  expect(result.current).toMatchObject({ items: ['a'], isLoading: false, error: null });
});

it('takes the sign-in page of a network for a failure, not for a list', async () => {
  const { result } = renderHook(() => useServerList<string>('/names'));
  await answer(0, '<html>');
  expect(result.current).toMatchObject({ items: null, isLoading: false });
  expect(result.current.error).not.toBeNull();
});

it('begins a search on the first page, also after it failed, and finds the last page when the one shown is gone', async () => {
  const { result } = renderHook(() => usePagedList<string>('/log', { pageSize: 2 }));
  await answer(0, { items: ['a', 'b'], total: 5 });
  act(() => result.current.goToPage(3));
  // Pressed once more, a slow page doesn't begin anew.
  act(() => result.current.goToPage(3));
  await answer(1, { items: [], total: 3 });
  await waitFor(() => expect(reads[2]?.params).toMatchObject({ page: 2 }));
  await answer(2, new Error('no answer'));
  expect(result.current.items).toEqual([]);

  act(() => result.current.applySearch('invoice '));
  await waitFor(() => expect(reads).toHaveLength(4));
  expect(reads[3]?.params).toMatchObject({ page: 1, q: 'invoice' });
  await answer(3, new Error('no answer'));
  act(() => result.current.applySearch('invoice'));
  await waitFor(() => expect(reads[4]?.params).toMatchObject({ page: 1, q: 'invoice' }));
});
