import { expect, it } from 'vitest';
import { fakeBackend } from '../../tests/fakeBackend';

const backend = fakeBackend();

it.each([
  ['/projects', ['/api/v1/projects/dashboard']],
  ['/projects/detail?id=p-1&tab=members', ['/api/v1/projects/p-1']],
  [
    '/projects/detail?id=p-1&tab=schedule',
    ['/api/v1/projects/p-1', '/api/v1/projects/p-1/schedules'],
  ],
  // A crafted link must not choose what is asked for.
  ['/projects/detail?id=..&tab=schedule', []],
  ['/profile', []],
])('asks ahead for what %s shows', async (address, expected) => {
  backend.reply = () => ({ status: 200, json: [] });
  localStorage.setItem('velmio_access_token', 'tom');
  const { askAhead } = await import('./askAhead');
  askAhead(new URL(address, 'http://localhost'));
  await expect.poll(() => backend.seen.map(({ path }) => path).toSorted()).toEqual(expected);
});
