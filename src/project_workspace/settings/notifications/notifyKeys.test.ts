import { expect, it } from 'vitest';
import { defaultNotifyConfig, notifyEntries, notifyKeys, readNotifyConfig } from './notifyKeys';

it('reads notification settings, on unless switched off, and keeps those of other clients', () => {
  const stored = [
    { key: 'meeting', value: false },
    { key: 'design', value: null },
    { key: 'unknown', value: false },
  ];
  const config = readNotifyConfig(stored);
  expect(config).toEqual({ ...defaultNotifyConfig(), meeting: false });
  expect(notifyEntries(stored, { member: false })).toEqual([
    ...notifyKeys.map((key) => ({ key, value: key !== 'meeting' && key !== 'member' })),
    { key: 'unknown', value: false },
  ]);
});
