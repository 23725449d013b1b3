import { expect, it } from 'vitest';
import { fakeBackend } from '../../tests/fakeBackend';

const backend = fakeBackend();

const meeting = '/api/v1/recordings/m-1';
const ofFinished = [
  meeting,
  `${meeting}/documents`,
  `${meeting}/notes`,
  `${meeting}/participants`,
  `${meeting}/transcript-segments/important`,
  `${meeting}/transcript-segments/page?limit=50&order=asc`,
  `${meeting}/transcript-segments/speakers`,
  '/api/v1/projects/p-1',
  '/api/v1/recordings/active/current',
].toSorted();

it.each([
  ['/projects', ['/api/v1/projects/dashboard']],
  ['/projects/detail?id=p-1&tab=members', ['/api/v1/projects/p-1']],
  [
    '/projects/detail?id=p-1&tab=schedule',
    ['/api/v1/projects/p-1', '/api/v1/projects/p-1/schedules'],
  ],
  ['/recordings/detail?id=m-1', ofFinished],
  ['/recordings/detail?id=running', ['/api/v1/recordings/running']],
  ['/recordings/share/detail?token=new', ['/api/v1/recordings/share/new']],
  ['/recordings/share/detail?token=known', ['/api/v1/recordings/share/known?guest_key=a%2Bb']],
  // A crafted link must not choose what is asked for.
  ['/projects/detail?id=..&tab=schedule', []],
  ['/recordings/detail?id=m-1%2Fnotes', []],
  ['/recordings/share/detail?token=..', []],
  ['/profile', []],
])('asks ahead for what %s shows', async (address, expected) => {
  backend.reply = ({ path }) => ({
    status: 200,
    json: { status: path.endsWith('running') ? 'uploading' : 'done', project_id: 'p-1' },
  });
  localStorage.setItem('velmio_access_token', 'tom');
  localStorage.setItem('velmio.shareGuest.known', 'a+b');
  const { askAhead } = await import('./askAhead');
  askAhead(new URL(address, 'http://localhost'));
  await expect.poll(() => backend.seen.map(({ path }) => path).toSorted()).toEqual(expected);
});

it('asks for nothing but a shared meeting when nobody is signed in', async () => {
  const { askAhead } = await import('./askAhead');
  for (const address of [
    '/projects',
    '/recordings/detail?id=m-1',
    '/recordings/share/detail?token=t',
  ])
    askAhead(new URL(address, 'http://localhost'));
  await expect
    .poll(() => backend.seen.map(({ path, authorization }) => [path, authorization]))
    .toEqual([['/api/v1/recordings/share/t', undefined]]);
});
