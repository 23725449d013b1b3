import { expect, it } from 'vitest';
import { ApiFailure } from './failures';
import { apiErrorText } from './apiErrorText';

it.each([
  ['a sentence', 'The name is taken.', 'The name is taken.'],
  ['an empty one', '', 'Not saved.'],
  [
    'a list',
    [{ msg: 'Too long' }, { message: 'No date' }, { loc: 1 }],
    'Too long\nNo date\n{"loc":1}',
  ],
  ['an empty list', [], 'Not saved.'],
  ['a code and a message', { code: 'taken', message: 'Taken' }, 'Taken'],
  ['a code alone', { code: 'taken' }, '{"code":"taken"}'],
  ['a number', 7, 'Not saved.'],
])('shows %s', (_name, detail, expected) => {
  const refused = new ApiFailure('422', { status: 422, data: { detail } });
  expect(apiErrorText(refused, 'Not saved.')).toBe(expected);
});

it('shows the fallback when no answer came', () => {
  expect(apiErrorText(new ApiFailure('offline'), 'Not saved.')).toBe('Not saved.');
});
