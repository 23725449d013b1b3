import { act, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { networkStatusEvent } from '../../foundation/network/networkStatus';
import { usePeople } from './usePeople';

afterEach(() => vi.restoreAllMocks());

it('asks again for the names when the line comes back, and knows them from then on', async () => {
  const members = [{ user_id: 'lena', role: 'member' as const, skill_tags: [] }];
  const post = vi.spyOn(apiClient, 'post').mockRejectedValueOnce(new Error('offline'));
  const page = renderHook(() => usePeople(members));
  await waitFor(() => expect(page.result.current.isResolving).toBe(false));
  expect(page.result.current.find('lena')).toBeUndefined();

  post.mockResolvedValueOnce({ data: [{ id: 'lena', name: 'Lena Fischer' }] } as never);
  act(() => void window.dispatchEvent(new Event(networkStatusEvent)));
  await waitFor(() => expect(page.result.current.find('lena')?.name).toBe('Lena Fischer'));
  page.unmount();

  post.mockRejectedValueOnce(new Error('offline'));
  const nextPage = renderHook(() => usePeople(members));
  expect(nextPage.result.current.find('lena')?.name).toBe('Lena Fischer');
});
