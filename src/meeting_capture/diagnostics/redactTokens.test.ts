/*
 * Checks the redaction on pairs of a text and its expected result: addresses, addresses encoded
 * inside others, JSON, headers and plain prose. Where a secret is followed by more text, the pair
 * also shows that the rest survives.
 */
import { expect, it } from 'vitest';
import { redactTokens } from './redactTokens';

const jwt = 'eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiIxIn0.s3cr-et_x';

// The last two rows hold the word "token" without a colon or an equals sign after it, so they must
// come out unchanged.
it.each([
  ['wss://host/live/7?token=s3cret&name=Team', 'wss://host/live/7?token=[redacted]&name=Team'],
  ['/a?x=1&ACCESS_TOKEN=s3cret b', '/a?x=1&ACCESS_TOKEN=[redacted] b'],
  ['/a?%74oke%4E=s3cret&name=x', '/a?%74oke%4E=[redacted]&name=x'],
  ['/a?token=s3c%26ret&name=x', '/a?token=[redacted]&name=x'],
  ['/go?to=%3Ftoken%3Ds3cret%26name%3Dx', '/go?to=%3Ftoken%3D[redacted]%26name%3Dx'],
  ['/go?to=%253Ftoken%253Ds3c%2526name%253Dx', '/go?to=%253Ftoken%253D[redacted]%2526name%253Dx'],
  ['{"refresh_token": "s3\\"cret", "n": 1}', '{"refresh_token": "[redacted]", "n": 1}'],
  ['{"accessToken":"s3cret"}', '{"accessToken":"[redacted]"}'],
  ['"{\\"token\\":\\"s3cret\\",\\"n\\":1}"', '"{\\"token\\":\\"[redacted]\\",\\"n\\":1}"'],
  ['%7B%22token%22%3A%22s3cret%22%7D', '%7B%22token%22%3A%22[redacted]%22%7D'],
  ['token: s3cret, next', 'token: [redacted], next'],
  ['{"api_key":"s3cret"}', '{"api_key":"[redacted]"}'],
  ['Authorization: BEARER s3cret', 'Authorization: BEARER [redacted]'],
  ['{"Authorization":"Bearer s3cret"}', '{"Authorization":"Bearer [redacted]"}'],
  ['auth=Bearer%20s3cret&x=1', 'auth=Bearer%20[redacted]&x=1'],
  [`refused ${jwt}`, 'refused [redacted]'],
  ["Unexpected token '<', no JSON", "Unexpected token '<', no JSON"],
  ['Đang kết nối lại, 2 tokens left', 'Đang kết nối lại, 2 tokens left'],
])('%s', (text, expected) => {
  expect(redactTokens(text)).toBe(expected);
  // A second pass must change nothing. The mark itself can be matched as a value, and is then
  // replaced by the same mark.
  expect(redactTokens(expected)).toBe(expected);
});
