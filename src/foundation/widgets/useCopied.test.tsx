import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useCopied } from './useCopied';

const writeText = vi.fn<(text: string) => Promise<void>>();

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('navigator', { clipboard: { writeText: writeText.mockResolvedValue() } });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('marks the last copy for a while, and nothing once the clipboard refuses', async () => {
  const { result } = renderHook(() => useCopied());
  const copy = (id: string) => act(() => result.current.copy(`text of ${id}`, id));
  const wait = (ms: number) => act(async () => void vi.advanceTimersByTime(ms));
  const marks: (string | null)[] = [];
  const note = () => marks.push(result.current.copiedId);

  await copy('a');
  await wait(1000);
  await copy('b');
  await wait(1799);
  note();
  await wait(1);
  note();
  await copy('c');
  writeText.mockRejectedValueOnce(new Error('not allowed'));
  expect(await copy('d')).toBe(false);
  note();
  expect(marks).toEqual(['b', null, null]);
  expect(writeText).toHaveBeenCalledWith('text of a');
});
