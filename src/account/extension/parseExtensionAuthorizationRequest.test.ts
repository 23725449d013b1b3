/*
 * Tests the parser with one valid request that each row changes in some detail. Accepted requests
 * must come back exactly as they were sent, and the others must give null. The last test covers
 * the address for a refusal.
 */
import { expect, it } from 'vitest';
import { extensionRedirectDomain } from '../../foundation/config';
import {
  parseExtensionAuthorizationRequest,
  refusalAddress,
} from './parseExtensionAuthorizationRequest';

/**
 * The letters a to p twice over: 32 in all, as the parser demands.
 */
const id = 'abcdefghijklmnopabcdefghijklmnop';
const domain = extensionRedirectDomain;
const address = `https://${id}.${domain}/oauth2`;
/**
 * Sits right on the limits: the challenge has 43 characters and the state 16. One less of either
 * is refused further down.
 */
const sound = {
  client_id: `chrome-extension:${id}`,
  redirect_uri: address,
  code_challenge: 'c'.repeat(43),
  code_challenge_method: 'S256',
  state: 'state & 16 signs',
};
/**
 * Changes client and address together, so that they still agree and only the form of the id can
 * cause the refusal.
 */
const of = (extensionId: string) => ({
  client_id: `chrome-extension:${extensionId}`,
  redirect_uri: `https://${extensionId}.${domain}/oauth2`,
});
/**
 * The added `theme` must neither disturb the check nor turn up in the result, where `toEqual`
 * would find it.
 */
const parse = (change: Partial<typeof sound>) =>
  parseExtensionAuthorizationRequest(new URLSearchParams({ ...sound, ...change, theme: 'dark' }));

it.each<[string, Partial<typeof sound>]>([
  ['as it should be', {}],
  ['the usual port', { redirect_uri: `https://${id}.${domain}:443/oauth2` }],
  ['a host in capitals', { redirect_uri: `https://${id.toUpperCase()}.${domain}/oauth2` }],
])('takes a request with %s, unchanged', (_name, change) => {
  // The parsed URL drops port 443 and lowers the host's capitals, but only for the check; the
  // result keeps the text as it came.
  expect(parse(change)).toEqual({ ...sound, ...change });
});

// `replace` with a string changes the first match only, so those rows differ from the valid id in
// a single letter.
it.each<[string, Partial<typeof sound>]>([
  ['no address', { redirect_uri: '' }],
  ['http', { redirect_uri: address.replace('https', 'http') }],
  ['a slash at its end', { redirect_uri: `${address}/` }],
  ['a query', { redirect_uri: `${address}?a` }],
  ['a fragment', { redirect_uri: `${address}#a` }],
  ['a user', { redirect_uri: address.replace('//', '//me@') }],
  ['a port', { redirect_uri: `https://${id}.${domain}:8443/oauth2` }],
  ['another domain', { redirect_uri: `https://${id}.${domain}.example/oauth2` }],
  ['a longer domain', { redirect_uri: `https://${id}${domain}/oauth2` }],
  ['two labels', of(`a.${id}`)],
  ['31 letters', of(id.slice(1))],
  ['33 letters', of(`a${id}`)],
  ['a letter after p', of(id.replace('a', 'q'))],
  ['another client', { client_id: `chrome-extension:${id.replace('a', 'b')}` }],
  ['a client with slashes', { client_id: `chrome-extension://${id}` }],
  ['a client in capitals', { client_id: `chrome-extension:${id.toUpperCase()}` }],
  ['a method in lower case', { code_challenge_method: 's256' }],
  ['a short challenge', { code_challenge: 'c'.repeat(42) }],
  ['a short state', { state: 's'.repeat(15) }],
])('refuses a request with %s', (_name, change) => {
  expect(parse(change)).toBeNull();
});

it('tells the extension of a refusal, with its own state', () => {
  // A blank becomes + and the & becomes %26, so the state can't break up into further parameters.
  expect(refusalAddress(sound)).toBe(`${address}?error=access_denied&state=state+%26+16+signs`);
});
