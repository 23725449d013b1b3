import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../api/apiClient';
import { ApiFailure } from '../api/failures';
import { postOnce } from './postOnce';

type Row = { id: string; body: string };

let rows: Row[];
/** What happens to the next posts: they arrive and are answered, or one of both fails. */
let fates: ('answered' | 'answer lost' | 'never arrived' | 'refused')[];
let isReadable: boolean;

beforeEach(() => {
  rows = [{ id: 'old', body: 'Yes' }];
  fates = [];
  isReadable = true;
  vi.spyOn(apiClient, 'get').mockImplementation(async () => {
    if (!isReadable) throw new ApiFailure('No line.');
    return { data: [...rows], headers: {} } as never;
  });
  vi.spyOn(apiClient, 'post').mockImplementation(async (_path, body) => {
    const fate = fates.shift() ?? 'answered';
    if (fate === 'refused') throw new ApiFailure('No.', { status: 422, data: null });
    const row = { id: `new ${rows.length}`, ...(body as Omit<Row, 'id'>) };
    if (fate !== 'never arrived') rows.push(row);
    if (fate !== 'answered') throw new ApiFailure('No line.');
    return { data: row, headers: {} } as never;
  });
});
afterEach(() => vi.restoreAllMocks());

const post = (path: string) =>
  postOnce<Row>(path, { body: 'Yes' }, { isSame: ({ body }) => body === 'Yes' });

it('finds the row whose answer was lost, and adds none', async () => {
  fates = ['answer lost'];
  expect(await post('/a')).toMatchObject({ id: 'new 1' });
  expect(rows).toHaveLength(2);
});

it('looks for it before the next try when it could not be looked for at once', async () => {
  vi.mocked(apiClient.post).mockImplementationOnce(async () => {
    rows.push({ id: 'arrived', body: 'Yes' });
    isReadable = false;
    throw new ApiFailure('No line.');
  });
  await expect(post('/b')).rejects.toThrow('No line.');
  await expect(post('/b')).rejects.toThrow('No line.');
  isReadable = true;
  expect(await post('/b')).toMatchObject({ id: 'arrived' });
  expect(rows).toHaveLength(2);
});

it.each(['never arrived', 'refused'] as const)('sends it again where it was %s', async (fate) => {
  fates = [fate];
  await expect(post(`/${fate}`)).rejects.toThrow('No');
  await post(`/${fate}`);
  expect(rows).toHaveLength(2);
});
