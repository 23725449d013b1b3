/*
 * Runs the feed against a fake backend and compares both the snapshot it ends with and the exact
 * requests it sent. Each test sets `backend.reply` before the step that needs it, and may change
 * it midway to let a request fail.
 */
import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../../tests/fakeBackend';

const backend = fakeBackend();

const item = (id: string, read = false) => ({ id, read });
const answer = (items: unknown[], unread_count: number) => ({
  status: 200,
  json: { items, unread_count },
});

/**
 * Gives each test a feed of its own, so no rows or number carry over.
 */
async function openFeed() {
  const { NotificationFeed } = await import('./NotificationFeed');
  return new NotificationFeed();
}
/**
 * `trim` drops the space that an empty body leaves at the end.
 */
const seenCalls = () =>
  backend.seen.map(({ method, path, body }) => `${method} ${path} ${body}`.trim());

it('refreshes the unread number at once, every 30 seconds and with each push message', async () => {
  // Only the interval functions are faked; other timers run as usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  try {
    const feed = await openFeed();
    let unread = 0;
    // Each answer is one higher than the last, so the number shown tells how many requests were
    // answered.
    backend.reply = () => ({ status: 200, json: { unread_count: (unread += 1) } });
    const shows = (count: number) =>
      vi.waitFor(() => expect(feed.getSnapshot().unreadCount).toBe(count));

    const stop = feed.watch();
    await shows(1);
    vi.advanceTimersByTime(30_000);
    await shows(2);
    window.dispatchEvent(new Event('velmio:notification-received'));
    await shows(3);
    stop();
    // After `stop`, neither the event nor a time of two intervals may add a fourth request.
    window.dispatchEvent(new Event('velmio:notification-received'));
    vi.advanceTimersByTime(60_000);
    expect(seenCalls()).toEqual(Array(3).fill('GET /api/v1/notifications/unread-count'));
  } finally {
    vi.useRealTimers();
  }
});

it('marks one or all as read, and loads the list again when that fails', async () => {
  const feed = await openFeed();
  // The answer to marking carries the list and the number itself, so no GET follows.
  backend.reply = () => answer([item('a', true), item('b')], 1);
  await feed.markRead(['a']);
  expect(feed.getSnapshot()).toEqual({
    items: [item('a', true), item('b')],
    unreadCount: 1,
    isLoading: false,
  });
  // Marking fails but loading works, so the row "c" can only have come from the reload.
  backend.reply = ({ method }) => (method === 'GET' ? answer([item('c')], 1) : { status: 500 });
  await feed.markRead();
  expect(feed.getSnapshot().items).toEqual([item('c')]);
  // A failed load empties the feed; "c" does not stay.
  backend.reply = () => ({ status: 500 });
  await feed.load();
  expect(feed.getSnapshot()).toEqual({ items: [], unreadCount: 0, isLoading: false });
  expect(seenCalls()).toEqual([
    'PATCH /api/v1/notifications/read {"notification_ids":["a"]}',
    'PATCH /api/v1/notifications/read {}',
    'GET /api/v1/notifications?limit=20',
    'GET /api/v1/notifications?limit=20',
  ]);
});

it('leaves out what can not be shown', async () => {
  const feed = await openFeed();
  // Null is no record, the second has no id, and the third has a number for a name. Item "b"
  // passes although it has no text fields: a missing one counts as an empty string.
  const unreadable = [null, { read: false }, { ...item('a'), actor_name: 5 }];
  backend.reply = () => answer([...unreadable, item('b')], 1);
  await feed.load();
  expect(feed.getSnapshot().items).toEqual([item('b')]);
});
