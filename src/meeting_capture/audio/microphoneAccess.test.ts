/*
 * Follows one page load through `prepareMicrophone`: before a microphone was opened, after it, and
 * after a refusal.
 */
import { expect, it, vi } from 'vitest';
import { fakeMicrophone } from './media.fixture';

it('explains its question once, though the platform never says that it was answered', async () => {
  // A fresh import starts with `wasAllowed` false, whatever ran earlier.
  vi.resetModules();
  const { prepareMicrophone, requestMicrophoneAccess } = await import('./microphoneAccess');
  const stream = fakeMicrophone();
  const prepare = (state: PermissionState | 'unknown') =>
    prepareMicrophone({
      getPermissionState: () => Promise.resolve(state),
      requestAccess: () => Promise.resolve(stream),
    });
  expect(await prepare('prompt')).toMatchObject({ status: 'needs-permission' });
  // Only this call sets `wasAllowed`; the `requestAccess` given to `prepare` bypasses it.
  await requestMicrophoneAccess({ requestMedia: () => Promise.resolve(stream) });
  expect(await prepare('unknown')).toEqual({ status: 'ready', permissionState: 'granted', stream });
  // A refusal outweighs the microphone opened before.
  expect(await prepare('denied')).toMatchObject({ status: 'needs-permission' });
});
