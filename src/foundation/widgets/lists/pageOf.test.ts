import { expect, it } from 'vitest';
import { pageOf } from './pageOf';

const letters = ['a', 'b', 'c', 'd', 'e'];

it.each([
  ['a full page', letters, 1, { items: ['a', 'b'], page: 1, pageCount: 3, first: 1, last: 2 }],
  ['what is left', letters, 3, { items: ['e'], page: 3, pageCount: 3, first: 5, last: 5 }],
  ['the last, when gone', letters, 9, { items: ['e'], page: 3, pageCount: 3, first: 5, last: 5 }],
  ['an empty list', [], 2, { items: [], page: 1, pageCount: 1, first: 0, last: 0 }],
])('gives %s', (_name, items, page, expected) => {
  expect(pageOf(items, page, 2)).toEqual(expected);
});
