import { expect, it } from 'vitest';
import { defaultNotifyConfig, notifyEntries, notifyKeys, readNotifyConfig } from './notifyKeys';

it('reads notification settings: on unless switched off', () => {
  const stored = [
    { key: 'meeting', value: false },
    { key: 'design', value: null },
    { key: 'unknown', value: false },
  ];
  const config = readNotifyConfig(stored);
  expect(config).toEqual({ ...defaultNotifyConfig(), meeting: false });
  expect(notifyEntries(config)).toEqual(
    notifyKeys.map((key) => ({ key, value: key !== 'meeting' })),
  );
});
