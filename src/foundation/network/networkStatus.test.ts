import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';

let now = 0;
beforeEach(() => {
  vi.resetModules();
  now = 1_000_000;
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const navigator = { onLine: true };
  vi.stubGlobal('navigator', navigator);
  vi.stubGlobal('window', Object.assign(new EventTarget(), { navigator }));
  return () => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  };
});
afterEach(endFakePhone);

async function start() {
  const status = await import('./networkStatus');
  const warnings: string[] = [];
  window.addEventListener(status.offlineWarningEvent, (event) => {
    warnings.push((event as CustomEvent<{ reason: string }>).detail.reason);
  });
  status.startNetworkMonitoring();
  return { ...status, warnings };
}

it('follows the phone: its connection, and the web view between its reports', async () => {
  const phone = fakePhone('ios');
  const { getNetworkStatus, isOffline } = await start();
  await vi.waitFor(() => expect(getNetworkStatus().connectionType).toBe('wifi'));
  await vi.waitFor(() => {
    phone.fire('Network.networkStatusChange', { connected: false, connectionType: 'none' });
    expect(isOffline()).toBe(true);
  });
  expect(getNetworkStatus()).toEqual({
    isOffline: true,
    connectionType: 'none',
    lastOnlineAt: 1_000_000,
  });
  now = 1_005_000;
  window.dispatchEvent(new Event('online'));
  expect(getNetworkStatus()).toEqual({
    isOffline: false,
    connectionType: 'unknown',
    lastOnlineAt: 1_005_000,
  });
});

it('refuses actions while offline, with one notice in 3.5 seconds', async () => {
  fakePhone('android', { 'Network.getStatus': { connected: false, connectionType: 'none' } });
  const { ensureOnlineForAction, isOffline, warnings } = await start();
  await vi.waitFor(() => expect(isOffline()).toBe(true));
  expect(ensureOnlineForAction()).toBe(false);
  now = 1_003_499;
  expect(ensureOnlineForAction('offline_upload')).toBe(false);
  expect(warnings).toEqual(['offline_action']);
  now = 1_003_500;
  ensureOnlineForAction('offline_upload');
  expect(warnings).toEqual(['offline_action', 'offline_upload']);
});

it('counts a browser as online whatever it reports', async () => {
  vi.stubGlobal('navigator', { onLine: false });
  const { ensureOnlineForAction, emitOfflineWarning, warnings } = await start();
  emitOfflineWarning();
  expect(ensureOnlineForAction()).toBe(true);
  expect(warnings).toEqual([]);
});
