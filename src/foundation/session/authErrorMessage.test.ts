import { expect, it } from 'vitest';
import { ApiFailure } from '../api/failures';
import { authErrorMessage } from './authErrorMessage';

const refusal = (detail: unknown) => new ApiFailure('', { status: 400, data: { detail } });

it.each([
  ['a known code', refusal('invalid_password'), 'Incorrect password.'],
  ['a free text', refusal('Server is on fire'), 'Try again.'],
  ['a name that every object has', refusal('constructor'), 'Try again.'],
  ['a list of checks', refusal([{ msg: 'invalid_password' }]), 'Try again.'],
  ['an object', refusal({ code: 'invalid_password', message: '' }), 'Try again.'],
  ['a page instead of JSON', new ApiFailure('', { status: 502, data: '<html>' }), 'Try again.'],
  ['no answer', new ApiFailure('Network Error'), 'Try again.'],
])('%s', (_name, failure, sentence) => {
  const dictionary = { invalid_password: 'Incorrect password.' };
  expect(authErrorMessage(failure, dictionary, 'Try again.')).toBe(sentence);
});
