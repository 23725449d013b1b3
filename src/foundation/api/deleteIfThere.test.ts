import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from './apiClient';
import { deleteIfThere } from './deleteIfThere';
import { ApiFailure } from './failures';

afterEach(() => vi.restoreAllMocks());

const refusal = (status: number) => new ApiFailure(`${status}`, { status, data: null });
const lost = new ApiFailure('No line.');

it.each([
  ['is gone already', [refusal(404)], 'deleted'],
  ['was deleted by a request without an answer', [lost, refusal(404)], 'deleted'],
  ['is refused', [refusal(403)], '403'],
  ['is refused at the second try', [lost, refusal(409)], '409'],
  ['nobody can be asked about', [lost, lost], 'No line.'],
])('tells the truth about what %s', async (_what, failures, expected) => {
  const remove = vi.spyOn(apiClient, 'delete');
  for (const failure of failures) remove.mockRejectedValueOnce(failure);
  const outcome = deleteIfThere('/a').then(
    () => 'deleted',
    ({ message }: Error) => message,
  );
  expect(await outcome).toBe(expected);
  expect(remove).toHaveBeenCalledTimes(failures.length);
});
