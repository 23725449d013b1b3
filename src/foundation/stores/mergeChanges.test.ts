/*
 * Checks how my changes are laid over those of others, given the state that both started from. The
 * first table goes through `mergeUnlessClash`, so each merged result also proves that no clash was
 * reported. The second expects null there and then asks `mergeChanges` for the result that is kept
 * despite the clash. The last test passes two bases, as when nobody knows whether a save has
 * arrived.
 */
import { expect, it } from 'vitest';
import { mergeChanges, mergeUnlessClash } from './mergeChanges';

const item = (id: string, fields: object = {}) => ({ id, text: id, done: false, ...fields });
const [a, b, c] = ['a', 'b', 'c'].map((id) => item(id));
const ticked = item('a', { done: true });

it.each<[string, unknown, unknown, unknown, unknown]>([
  [
    'fields',
    { x: 1, y: 1, z: 1 },
    { x: 2, y: 1 },
    { x: 1, y: 2, z: 1, w: 2 },
    { x: 2, y: 2, w: 2 },
  ],
  [
    'a text with its formatting',
    { t: 'a', t_html: '<b>a</b>' },
    { t: 'b', t_html: null },
    { t: 'a', t_html: '<b>a</b>', u: 'u' },
    { t: 'b', t_html: null, u: 'u' },
  ],
  [
    'what a server writes otherwise',
    { t: 'a ', n: null, l: [] },
    { t: 'a ', n: null, l: [] },
    { t: 'a' },
    { t: 'a ', n: null, l: [] },
  ],
  [
    'ticks of one list',
    [a, b],
    [ticked, b],
    [a, item('b', { done: true })],
    [ticked, item('b', { done: true })],
  ],
  ['new entries', [a], [a, b], [c, a], [c, a, b]],
  [
    'an entry moved and one changed',
    [a, b, c],
    [c, a, b],
    [a, item('b', { done: true }), c],
    [c, a, item('b', { done: true })],
  ],
  [
    'an entry gone and one changed',
    [a, b, c],
    [b, c],
    [a, b, item('c', { done: true })],
    [b, item('c', { done: true })],
  ],
  ['new ids', [a, b], [ticked, b], [a, item('x', { text: 'b' })], [ticked, b]],
  ['plain texts', ['a', 'b'], ['a', 'b', 'c'], ['b', 'd'], ['b', 'd', 'c']],
  ['numbers', [1, 2, 3], [0, 2, 3], [1, 2, 4], [0, 2, 4]],
  ['lists without a place in common', [1, 2], [1, 2], [1], [1]],
])('lays %s over what others have changed', (_what, base, mine, theirs, merged) => {
  expect(mergeUnlessClash({ bases: [base], mine, theirs })).toEqual(merged);
});

// In the second row my side of the entry is undefined and theirs is ticked, while the base is
// neither. That is a clash, and since mine is missing, theirs is kept rather than lost.
it.each<[string, unknown, unknown, unknown, unknown]>([
  ['a field', { x: 1 }, { x: 2 }, { x: 3 }, { x: 2 }],
  ['an entry that I have removed', [a], [], [ticked], [ticked]],
  ['an entry that they have removed', [a], [ticked], [], [ticked]],
])('tells that both have changed %s, and loses nothing', (_what, base, mine, theirs, merged) => {
  const versions = { bases: [base], mine, theirs };
  expect(mergeUnlessClash(versions)).toBeNull();
  expect(mergeChanges(versions)).toEqual(merged);
});

it.each([
  ['never arrived', [a, b, c], [c, a, b], [a, b, c]],
  ['arrived without an answer', [a, b], [a, b, c], [a, b, c]],
])('keeps entries where they were moved, though a save %s', (_what, before, sent, theirs) => {
  const mine = [c, a, b];
  // Both bases are needed. With `sent` alone, the first row's old order on the server would look
  // like a move made by others and would win over mine.
  expect(mergeChanges({ bases: [before, sent], mine, theirs })).toEqual(mine);
});
