import { expect, it } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';

const backend = fakeBackend();

/** The client of somebody whose page has asked for `/list` before the client's code was there. */
async function opened() {
  localStorage.setItem('velmio_access_token', 'tom');
  localStorage.setItem('velmio_refresh_token', 'r1');
  const { askEarly } = await import('./earlyAnswers');
  const { apiClient } = await import('./apiClient');
  void askEarly('/list', 'tom');
  return apiClient;
}
const paths = () => backend.seen.map(({ path }) => path);

it('gives an early answer to all who wait for it, and then no more', async () => {
  let count = 0;
  backend.reply = () => ({ status: 200, json: [(count += 1)] });
  const client = await opened();
  const both = await Promise.all([client.get('/list'), client.get('/list', { params: {} })]);
  expect(both.map(({ data }) => data)).toEqual([[1], [1]]);
  expect((await client.get('/list')).data).toEqual([2]);
});

it.each([
  ['for another user', 'mai', async () => localStorage.setItem('velmio_access_token', 'mai')],
  ['after a write', 'tom', async () => (await import('./apiClient')).apiClient.post('/names')],
])('asks anew %s', async (_name, reader, happen) => {
  backend.reply = () => ({ status: 200, json: [] });
  const client = await opened();
  await happen();
  await client.get('/list');
  expect(paths().filter((path) => path === '/list')).toHaveLength(2);
  expect(backend.seen.at(-1)?.authorization).toBe(`Bearer ${reader}`);
});

it('knows a read by its values in any order, and asks anew for what does not last', async () => {
  backend.reply = () => ({ status: 200, json: { status: 'running' } });
  const client = await opened();
  const { askEarly } = await import('./earlyAnswers');
  const isOver = ({ status }: { status: string }) => status === 'done';
  await Promise.all([askEarly('/page?limit=50&order=asc', 'tom'), askEarly('/one', 'tom', isOver)]);
  backend.seen.length = 0;
  await client.get('/page', { params: { order: 'asc', limit: 50, q: undefined } });
  await client.get('/page', { params: { limit: 50 } });
  await client.get('/one');
  expect(paths()).toEqual(['/page?limit=50', '/one']);
});

it('renews an expired session, and asks again when the line failed', async () => {
  backend.reply = ({ path, authorization }) => {
    if (path === '/api/v1/auth/refresh') return { status: 200, json: { access_token: 'new' } };
    return { status: authorization === 'Bearer new' ? 200 : 401, json: ['mine'] };
  };
  expect((await (await opened()).get('/list')).data).toEqual(['mine']);
  expect(paths()).toEqual(['/list', '/api/v1/auth/refresh', '/list']);

  backend.seen.length = 0;
  backend.reply = () => (backend.seen.length === 1 ? 'drop' : { status: 200, json: ['again'] });
  const client = await opened();
  expect((await client.get('/list')).data).toEqual(['again']);
});
