import { expect, it } from 'vitest';
import { collectClientInfo, getClientMetadata } from './clientMetadata';

it('describes a phone by what it answers, and leaves out the rest', async () => {
  const description = await collectClientInfo({
    isNative: true,
    nativePlatform: 'ios',
    getDeviceInfo: async () => ({ model: '', osVersion: '18.1', isVirtual: false }),
    getAppInfo: () => Promise.reject(new Error('no such plugin')),
  });
  expect(description).toEqual({
    type: 'ios_app',
    platform: 'ios',
    os_version: '18.1',
    frontend_version: '1.0.0',
    is_virtual: false,
  });
});

it('does not wait for a slow phone', async () => {
  const clock = {
    monotonicMs: () => 0,
    every: () => () => {},
    after: (delayMs: number, run: () => void) => {
      if (delayMs === 2000) run();
      return () => {};
    },
  };
  expect(await getClientMetadata({ collect: () => new Promise(() => {}), clock })).toEqual({
    type: 'web',
    platform: 'web',
    frontend_version: '1.0.0',
  });
});
