/*
 * Checks how picture addresses are completed with the backend's origin, and which screen's picture
 * is chosen when an id is missing, unfinished or unknown.
 */
import { afterEach, expect, it, vi } from 'vitest';

/**
 * The stub has to stand before the import, and the module cache has to be empty: a module loaded
 * earlier would keep the address it was loaded with.
 */
async function load(backend: string) {
  vi.stubEnv('VITE_API_BASE_URL', backend);
  vi.resetModules();
  return import('./designImages');
}
afterEach(() => {
  vi.unstubAllEnvs();
  vi.resetModules();
});

it.each([
  [' /uploads/x.png ', 'https://api.test', 'https://api.test/uploads/x.png'],
  ['/uploads/x.png', '', '/uploads/x.png'],
  ['uploads/x.png', 'https://api.test', 'uploads/x.png'],
  ['BLOB:x', 'https://api.test', 'BLOB:x'],
  [null, 'https://api.test', ''],
])('finds the picture "%s" with the backend "%s"', async (address, backend, expected) => {
  const { resolveDesignAssetUrl } = await load(backend);
  expect(resolveDesignAssetUrl(address)).toBe(expected);
});

it('shows finished screens only, and never another than was asked for', async () => {
  const { designScreenImageUrl } = await load('');
  const screens = [
    { screen_id: 'draft', image_url: 'draft.png' },
    { screen_id: 'home', html_url: 'home.html', image_url: 'home.png' },
    { html_url: 'list.html', image_url: 'list.png' },
  ];
  // Without an id the first finished screen counts, which is "home", as "draft" has no page. An id
  // that matches no finished screen gives an empty address.
  const shown = [undefined, '', 'home', 'draft', 'gone'].map((id) =>
    designScreenImageUrl({ screens }, id),
  );
  expect(shown).toEqual(['home.png', 'home.png', 'home.png', '', '']);
  expect(designScreenImageUrl({})).toBe('');
});
