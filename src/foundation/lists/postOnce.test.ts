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

const isSame = ({ body }: Row) => body === 'Yes';
const post = (path: string) => postOnce<Row>(path, { body: 'Yes' }, { isSame });

/** The line dies with the answer: nobody can look at once whether the row has arrived. */
async function loseLine(path: string, body: object = { body: 'Yes' }) {
  vi.mocked(apiClient.post).mockImplementationOnce(async () => {
    rows.push({ id: 'arrived', body: 'Yes' });
    isReadable = false;
    throw new ApiFailure('No line.');
  });
  await expect(postOnce<Row>(path, body, { isSame })).rejects.toThrow('No line.');
  isReadable = true;
}

it('finds the row whose answer was lost, and adds none', async () => {
  fates = ['answer lost'];
  expect(await post('/a')).toMatchObject({ id: 'new 1' });
  expect(rows).toHaveLength(2);
});

it('looks for it before the next try when it could not be looked for at once', async () => {
  await loseLine('/b');
  isReadable = false;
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

it('sends what is said again on purpose, a while later', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  await loseLine('/later');
  vi.advanceTimersByTime(11 * 60_000);
  await post('/later');
  vi.useRealTimers();
  expect(rows).toHaveLength(3);
});

it('tells a corrected file from the one that was lost', async () => {
  const formOf = (lastModified: number) => {
    const form = new FormData();
    form.append('file', new File(['Yes'], 'a.txt', { lastModified }));
    return form;
  };
  await loseLine('/files', formOf(1));
  await postOnce<Row>('/files', formOf(2), { isSame });
  expect(rows).toHaveLength(3);
  await postOnce<Row>('/files', formOf(1), { isSame });
  expect(rows).toHaveLength(3);
});

it('takes nothing that another post has made for what was lost', async () => {
  fates = ['never arrived'];
  const send = (talk: string) => postOnce<Row>('/talks', { talk, body: 'Yes' }, { isSame });
  await expect(send('first')).rejects.toThrow('No line.');
  await send('second');
  await send('first');
  expect(rows).toHaveLength(3);
});
