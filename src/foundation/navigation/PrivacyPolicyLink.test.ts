import { describe, expect, it } from 'vitest';
import {
  privacyPageHref,
  resolvePrivacyLanguage,
  resolvePrivacyReturnTo,
} from './PrivacyPolicyLink';

describe('resolvePrivacyReturnTo', () => {
  it.each([
    ['/projects/detail?id=7#tasks', '/projects/detail?id=7#tasks'],
    ['/a/../b', '/b'],
    ['/privacy/extra', '/privacy/extra'],
    ['/Privacy', '/Privacy'],
    ['/privacy', '/auth/login'],
    ['/faq/../privacy/?l=vi', '/auth/login'],
    ['//host.example', '/auth/login'],
    ['/faq?q=a\\b', '/auth/login'],
    ['/faq?q=a b', '/auth/login'],
    ['/faq\t', '/auth/login'],
    ['faq', '/auth/login'],
    [null, '/auth/login'],
  ])('%j leads back to %s', (candidate, path) => {
    expect(resolvePrivacyReturnTo(candidate, false)).toBe(path);
  });

  it('leads signed-in users to the dashboard by default', () => {
    expect(resolvePrivacyReturnTo('/privacy', true)).toBe('/dashboard');
  });
});

it.each([
  ['ja', [], 'ja'],
  ['JA', [], 'en'],
  ['ja-JP', ['la-VA', 'vi-VN'], 'vi'],
])('shows the policy for "%s" on a device with %j in %s', (requested, device, language) => {
  expect(resolvePrivacyLanguage(requested, device)).toBe(language);
});

it.each([
  ['la', '/faq', '/privacy?l=en&returnTo=%2Ffaq'],
  ['vi', undefined, '/privacy?l=vi'],
  ['ja', '//host.example', '/privacy?l=ja&returnTo=%2Fauth%2Flogin'],
])('links to the policy in "%s" from %s', (language, returnTo, href) => {
  expect(privacyPageHref(language, returnTo)).toBe(href);
});
