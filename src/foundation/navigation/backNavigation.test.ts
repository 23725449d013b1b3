import { expect, it } from 'vitest';
import { decideBackAction } from './backDecision';
import { classifyEdgeSwipe } from './edgeSwipe';
import { emptyHistory, followNavigation, pushHistoryEntry } from './inAppHistory';

const visit = (...urls: string[]) => urls.reduce(pushHistoryEntry, emptyHistory);

it.each<[string, string[], string[], number]>([
  [
    'counts the tabs of a page as one entry and keeps the last',
    ['/projects', '/projects/detail?id=7&tab=documents', '/projects/detail/?tab=members&id=7'],
    ['/projects', '/projects/detail/?tab=members&id=7'],
    1,
  ],
  [
    'steps back to a page that a message has opened on its meeting',
    [
      '/projects/detail?id=7&tab=meetings&recording=r',
      '/recordings/detail?id=r',
      '/projects/detail?id=7',
    ],
    ['/projects/detail?id=7', '/recordings/detail?id=r'],
    0,
  ],
  ['steps back', ['/a', '/b', '/a'], ['/a', '/b'], 0],
  ['steps forward again', ['/a', '/b', '/a', '/b'], ['/a', '/b'], 1],
  ['drops what came after, once another page opens', ['/a', '/b', '/a', '/c'], ['/a', '/c'], 1],
  ['tells queries apart', ['/a?id=1', '/a?id=2'], ['/a?id=1', '/a?id=2'], 1],
])('the history %s', (_name, visited, entries, index) => {
  expect(visit(...visited)).toEqual({ entries, index });
});

it('has no way back to a page that was replaced', () => {
  const atMeeting = { ...visit('/home', '/meeting'), pageNumber: 1 };
  const replaced = followNavigation(atMeeting, '/project', 1);
  expect(replaced).toMatchObject({ entries: ['/home', '/project'], index: 1 });
  // A link that was opened and at once replaced by its page has replaced no page that was seen.
  const opened = followNavigation(atMeeting, '/shared', 2);
  expect(opened).toMatchObject({ entries: ['/home', '/meeting', '/shared'], index: 2 });
  const tabGiven = { ...visit('/a?id=1', '/b', '/a?id=1'), pageNumber: 0 };
  expect(followNavigation(tabGiven, '/a?id=1&tab=x', 0)).toMatchObject({
    entries: ['/a?id=1&tab=x', '/b'],
    index: 0,
  });
});

it('forgets the oldest of 51 pages', () => {
  const pages = Array.from({ length: 51 }, (_, index) => `/page/${index}`);
  expect(visit(...pages)).toEqual({ entries: pages.slice(1), index: 49 });
});

const atPage = { path: '/projects/detail', query: '?id=7' };

it.each<[string, Partial<Parameters<typeof decideBackAction>[0]>, string]>([
  ['the page before', { previousUrl: '/history', backHref: '/projects' }, '/history'],
  ['the back target of a first page', { backHref: '/projects' }, '/projects'],
  ['the dashboard without one', {}, '/dashboard'],
  ['nothing under a dialog', { isModalVisible: true, isWorkspaceVisible: true }, 'none'],
  ['the page under the meeting', { isWorkspaceVisible: true, path: '/' }, 'minimize-workspace'],
  ['nothing on a root page', { path: '/dashboard/', previousUrl: '/history' }, 'none'],
  ['the sign-in page', { path: '/auth/register', query: '' }, '/auth/login'],
  [
    'the sign-in page with its return path',
    { path: '/auth/forgot-password', query: '?next=%2Fprojects', backHref: '/history' },
    '/auth/login?next=%2Fprojects',
  ],
])('back leads to %s', (_name, facts, expected) => {
  const decision = decideBackAction({
    ...atPage,
    isModalVisible: false,
    isWorkspaceVisible: false,
    ...facts,
  });
  expect(decision.type === 'navigate' ? decision.target : decision.type).toBe(expected);
});

it.each([
  ['back', { startX: 24, dx: 72 }],
  ['back', { startX: 0, dx: 100, dy: -60, durationMs: 600 }],
  ['forward', { startX: 366, dx: -72 }],
  [null, { startX: 25, dx: 100 }],
  [null, { startX: 0, dx: 71 }],
  [null, { startX: 0, dx: 100, dy: 61 }],
  [null, { startX: 0, dx: 100, durationMs: 601 }],
  [null, { startX: 390, dx: 100 }],
])('an edge swipe means %s for %j', (expected, finger) => {
  expect(classifyEdgeSwipe({ dy: 0, durationMs: 200, viewportWidth: 390, ...finger })).toBe(
    expected,
  );
});
