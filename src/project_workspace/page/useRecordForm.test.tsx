import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useRecordForm } from './useRecordForm';

type Fields = { name: string; note: string };

const open = (projectId: string) =>
  renderHook((stored: Fields) => useRecordForm(stored, { projectId, name: 'general' }), {
    initialProps: { name: 'Harbour', note: '' },
  });

it('forgets an edit that is taken back, so that a colleague’s change stays', () => {
  const { result, rerender } = open('p');
  act(() => result.current.edit({ name: 'Harbourx' }));
  act(() => result.current.edit({ note: 'Gate 2' }));
  act(() => result.current.edit({ name: 'Harbour' }));
  rerender({ name: 'Two harbours', note: '' });
  expect(result.current.edits).toEqual({ note: 'Gate 2' });
  expect(result.current.values).toEqual({ name: 'Two harbours', note: 'Gate 2' });
});

it('keeps what is put back, or written on, while it is being saved', () => {
  const { result, rerender } = open('r');
  act(() => result.current.edit({ name: 'Two harbours', note: 'Gate 2' }));
  const { edits, settle } = result.current;
  act(() => result.current.edit({ name: 'Harbour', note: 'Gate 23' }));
  rerender({ name: 'Two harbours', note: 'Gate 2' });
  act(() => settle(edits));
  expect(result.current.edits).toEqual({ name: 'Harbour', note: 'Gate 23' });
  act(() => result.current.settle(result.current.edits));
  expect(result.current.edits).toEqual({});
});

it('still holds what was typed when the page is opened again, until it is discarded', () => {
  const first = open('q');
  act(() => first.result.current.edit({ note: 'Gate 2' }));
  first.unmount();
  const { result } = open('q');
  expect(result.current.values.note).toBe('Gate 2');
  act(() => result.current.discard());
  expect(result.current.values.note).toBe('');
});
