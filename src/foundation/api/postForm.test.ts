import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from './apiClient';
import { ApiFailure, RequestCancelled } from './failures';
import { postForm } from './postForm';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('waits for an upload that moves, and gives up one that stands still', async () => {
  let move = () => {};
  vi.spyOn(apiClient, 'post').mockImplementation((_path, _form, options = {}) => {
    move = () => options.onUploadProgress?.({ loaded: 1, total: 2 });
    return new Promise((_answer, fail) => {
      options.signal?.addEventListener('abort', () => fail(new RequestCancelled('Cancelled.')));
    });
  });
  const onFailure = vi.fn<(failure: unknown) => void>();
  void postForm('/files', new FormData()).catch(onFailure);
  for (let minute = 0; minute < 5; minute += 1) {
    await vi.advanceTimersByTimeAsync(59_000);
    move();
  }
  expect(onFailure).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(onFailure).toHaveBeenCalledWith(expect.any(ApiFailure));
});
