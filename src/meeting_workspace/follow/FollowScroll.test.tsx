import { fireEvent } from '@testing-library/react';
import { expect, it } from 'vitest';
import { FollowScroll } from './FollowScroll';

type Order = 'newest_last' | 'newest_first';

/** A list of 1000 px in a window of 200 px, followed live. */
function startFollowing(order: Order) {
  let nowMs = 0;
  const follow = new FollowScroll({ monotonicMs: () => nowMs });
  const scroller = document.createElement('div');
  scroller.innerHTML = '<input>';
  let height = 1000;
  Object.defineProperties(scroller, {
    clientHeight: { value: 200 },
    scrollHeight: { get: () => height },
  });
  follow.update({ isLive: true, order, tab: 'transcript' });
  follow.scroller(scroller);
  return {
    follow,
    isTracking: follow.tracking.getSnapshot,
    scroller,
    wait: (ms: number) => (nowMs += ms),
    scrollTo: (offset: number, newHeight = height) => {
      height = newHeight;
      scroller.scrollTop = offset;
      fireEvent.scroll(scroller);
    },
  };
}

type List = ReturnType<typeof startFollowing>;

const wheel = ({ scroller }: List) => fireEvent.wheel(scroller, { deltaY: 1 });
const touch = ({ scroller }: List, fingers = 1) =>
  fireEvent.touchStart(scroller, { touches: Array.from({ length: fingers }, () => ({})) });

it.each<[string, Order, (list: List) => void, boolean]>([
  ['the app scrolls', 'newest_last', (list) => list.scrollTo(500), true],
  ['the reader scrolls up', 'newest_last', (list) => (wheel(list), list.scrollTo(500)), false],
  ['… down to older rows', 'newest_first', (list) => (wheel(list), list.scrollTo(500)), false],
  [
    '… and back to the newest one',
    'newest_last',
    (list) => (wheel(list), list.scrollTo(500), list.scrollTo(799)),
    true,
  ],
  [
    '… and nearly back',
    'newest_last',
    (list) => (wheel(list), list.scrollTo(500), list.scrollTo(798)),
    false,
  ],
  [
    '… and back to an end that has just moved on',
    'newest_last',
    (list) => {
      wheel(list);
      list.scrollTo(500);
      list.scrollTo(800, 1040);
      expect(list.scroller.scrollTop).toBe(840);
    },
    true,
  ],
  [
    '… and to where it ended long ago',
    'newest_last',
    (list) => {
      wheel(list);
      list.scrollTo(500);
      list.scrollTo(600, 1040);
      list.wait(501);
      list.scrollTo(800);
    },
    false,
  ],
  [
    'the list moves long after a touch',
    'newest_last',
    (list) => (touch(list), list.wait(1001), list.scrollTo(500)),
    true,
  ],
  [
    'a flung list comes to rest at the newest row after more than a second',
    'newest_last',
    (list) => {
      touch(list);
      for (let offset = 0; offset <= 800; offset += 40) {
        list.scrollTo(offset);
        list.wait(90);
      }
    },
    true,
  ],
  ['two fingers zoom', 'newest_last', (list) => (touch(list, 2), list.scrollTo(500)), true],
  [
    'the list gets shorter under a finger',
    'newest_last',
    (list) => (touch(list), list.scrollTo(400, 600)),
    true,
  ],
  [
    'a key scrolls',
    'newest_last',
    (list) => (fireEvent.keyDown(list.scroller, { key: 'PageUp' }), list.scrollTo(500)),
    false,
  ],
  [
    'a key is meant for a field',
    'newest_last',
    (list) => {
      fireEvent.keyDown(list.scroller.querySelector('input')!, { key: 'Home' });
      list.scrollTo(500);
    },
    true,
  ],
  [
    'the scrollbar is dragged slowly',
    'newest_last',
    (list) => {
      fireEvent.pointerDown(list.scroller, { button: 0, clientX: 0 });
      list.wait(5000);
      list.scrollTo(500);
    },
    false,
  ],
])('when %s', (_name, order, act, isTracking) => {
  const list = startFollowing(order);
  act(list);
  expect(list.isTracking()).toBe(isTracking);
});

it('is switched off and on, and ends a pause', () => {
  const list = startFollowing('newest_last');
  const press = () => {
    list.follow.toggle();
    fireEvent.scroll(list.scroller);
    return [list.isTracking(), list.scroller.scrollTop];
  };
  expect(press()).toEqual([false, 800]);
  const facts = { isLive: true, order: 'newest_last' } as const;
  list.follow.update({ ...facts, tab: 'notes' });
  expect(list.scroller.scrollTop).toBe(0);
  list.follow.update({ ...facts, tab: 'transcript' });
  expect(list.scroller.scrollTop, 'the other tab has taken no place').toBe(800);
  wheel(list);
  list.scrollTo(500);
  list.scrollTo(800);
  expect(list.isTracking(), 'the newest row does not switch it on').toBe(false);
  list.scrollTo(500);
  expect(press()).toEqual([true, 800]);
  wheel(list);
  list.scrollTo(500);
  expect(press()).toEqual([true, 800]);
});

it('takes the press of "Auto-scroll" while a flung list runs on', () => {
  const list = startFollowing('newest_last');
  touch(list);
  list.scrollTo(700);
  list.follow.toggle();
  list.scrollTo(600);
  expect(list.isTracking()).toBe(true);
});
