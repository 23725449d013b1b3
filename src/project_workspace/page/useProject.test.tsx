import { renderHook, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { readProjectAhead, useProject } from './useProject';

it('reads a project anew at its next opening, though the first page was quicker than its preparation', async () => {
  let name = 'Quay';
  vi.spyOn(apiClient, 'get').mockImplementation(async () => ({ data: { name } }) as never);
  const first = renderHook(() => useProject('p', 1));
  await waitFor(() => expect(first.result.current.status).toBe('ready'));
  await readProjectAhead('p');
  first.unmount();

  name = 'Pier';
  const next = renderHook(() => useProject('p', 1));
  expect(next.result.current).toMatchObject({ project: { name: 'Quay' } });
  await waitFor(() => expect(next.result.current).toMatchObject({ project: { name: 'Pier' } }));
});
