import { beforeEach, expect, it, vi } from 'vitest';
import { parseQrLoginLink } from './qrLoginLink';

const origin = 'https://app.velmio.example';
const load = () => import('./shareLinks');

beforeEach(() => {
  vi.resetModules();
  vi.stubEnv('VITE_WEB_APP_ORIGIN', `${origin}/`);
  return () => {
    vi.unstubAllEnvs();
    vi.unstubAllGlobals();
  };
});

it.each([
  [`${origin}/recordings/share/a%5Fb-1?from=mail#top`, 'a_b-1'],
  [`${origin}/recordings/share/${'x'.repeat(256)}`, 'x'.repeat(256)],
  [`${origin}/recordings/share/${'x'.repeat(257)}`, null],
  [`${origin}/recordings/share/abc/`, null],
  [`${origin}/recordings/share/%E0%A4%A`, null],
  [`${origin}/projects/detail?id=abc`, null],
  ['http://app.velmio.example/recordings/share/abc', null],
  ['https://app.velmio.example.evil.example/recordings/share/abc', null],
  ['velmio://qr-login?token=0123456789abcdef', null],
  ['no address', null],
])('opens %s as the meeting %s', async (url, token) => {
  const { shareUrlToAppPath } = await load();
  expect(shareUrlToAppPath(url)).toBe(token && `/recordings/share/detail?token=${token}`);
});

it.each([
  [' abc ', 'https://first.example/home?a=1', origin, 'https://first.example'],
  ['abc', '', 'http://localhost:5173', 'http://localhost:5173'],
  ['abc', 'capacitor://localhost', 'javascript:alert(1)', origin],
])('builds the link of %j on %j or %j', async (token, first, second, expected) => {
  const { buildRecordingShareUrl } = await load();
  expect(buildRecordingShareUrl(token, first, second)).toBe(`${expected}/recordings/share/abc`);
  expect(buildRecordingShareUrl('a/b', first, second)).toBe('');
});

it('opens the launch link once and later ones until stopped', async () => {
  const kept = new Map<string, string>();
  vi.stubGlobal('sessionStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => kept.set(key, value),
  });
  const { listenForShareLinks } = await load();
  const opened: string[] = [];
  let open = (_link: { url: string }) => {};
  const app = {
    addListener: async (_event: string, listener: typeof open) => {
      open = listener;
      return { remove: async () => {} };
    },
    getLaunchUrl: async () => ({ url: `${origin}/recordings/share/launch` }),
  };
  const stop = await listenForShareLinks(app, (route) => opened.push(route));
  open({ url: `${origin}/recordings/share/later` });
  await stop();
  open({ url: `${origin}/recordings/share/late` });
  // The page was loaded anew; the phone still names the link that it launched the app with.
  await listenForShareLinks(app, (route) => opened.push(route));
  expect(opened.map((route) => route.split('=')[1])).toEqual(['launch', 'later']);
});

it.each([
  ['0123456789abcde', null],
  ['0123456789abcdef', '0123456789abcdef'],
  ['0123456789abcdef&next=/', null],
  ['x'.repeat(129), null],
])('reads the sign-in token of %s', (token, expected) => {
  expect(parseQrLoginLink(` velmio://qr-login?token=${token} `)).toBe(expected);
  expect(parseQrLoginLink(`VELMIO://qr-login?token=${token}`)).toBeNull();
});
