import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useRecordForm } from './useRecordForm';

it('forgets an edit that is taken back, so that a colleague’s change stays', () => {
  const { result, rerender } = renderHook(useRecordForm<{ name: string; note: string }>, {
    initialProps: { name: 'Harbour', note: '' },
  });
  act(() => result.current.edit({ name: 'Harbourx' }));
  act(() => result.current.edit({ note: 'Gate 2' }));
  act(() => result.current.edit({ name: 'Harbour' }));
  rerender({ name: 'Two harbours', note: '' });
  expect(result.current.edits).toEqual({ note: 'Gate 2' });
  expect(result.current.values).toEqual({ name: 'Two harbours', note: 'Gate 2' });
});
