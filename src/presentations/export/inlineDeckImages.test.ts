import { afterEach, expect, it, vi } from 'vitest';
import { apiBaseUrl } from '../../foundation/config';
import { inlineImageAsDataUrl } from './inlineDeckImages';

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['/uploads/quay.png', `${apiBaseUrl || 'https://app.example'}/uploads/quay.png`, 'include'],
  ['https://pictures.example/quay.png', 'https://pictures.example/quay.png', 'omit'],
])('fetches %s with cookies only from the backend', async (address, url, credentials) => {
  vi.stubGlobal('location', { href: 'https://app.example/projects/detail?id=a' });
  const send = vi.fn<typeof fetch>(async () => new Response('', { status: 404 }));
  vi.stubGlobal('fetch', send);
  expect(await inlineImageAsDataUrl(address, new Map())).toBeUndefined();
  expect(send).toHaveBeenCalledWith(new URL(url), expect.objectContaining({ credentials }));
});
