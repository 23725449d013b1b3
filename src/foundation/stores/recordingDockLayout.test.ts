import { expect, it, vi } from 'vitest';
import {
  findDockTabsetFor,
  recordingDockLayoutKey,
  storeRecordingDockLayout,
} from './recordingDockLayout';

const overview = { type: 'tabset', id: 'recording-dock-overview' };
const first = { type: 'tabset', id: 'first', children: [{ type: 'tab', component: 'transcript' }] };
const summaryBorder = { type: 'border', children: [{ type: 'tab', component: 'summary' }] };

it.each([
  [
    'the overview',
    { layout: { type: 'row', children: [first, overview] } },
    'recording-dock-overview',
  ],
  [
    'else the first tab set',
    { layout: { type: 'row', children: [{ type: 'tabset' }, first] } },
    'first',
  ],
  ['nowhere without a tab set', { layout: { type: 'row' } }, null],
  ['nowhere when it is there', { layout: overview, borders: [summaryBorder] }, null],
])('adds a missing panel to %s', (_name, model, expected) => {
  expect(findDockTabsetFor(model, 'summary')).toBe(expected);
});

it('keeps a copy of a usable arrangement, and removes it for any other', () => {
  const stored = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
  const usable = { version: 1, layout: { layout: {} } };
  for (const unusable of [null, { ...usable, version: 2 }, { ...usable, layout: [] }]) {
    storeRecordingDockLayout({ id: 'u1', recording_dock_layout: usable });
    expect(stored.get(recordingDockLayoutKey('u1'))).toBe(JSON.stringify(usable));
    storeRecordingDockLayout({ id: 'u1', recording_dock_layout: unusable });
    expect(stored.size).toBe(0);
  }
  vi.unstubAllGlobals();
});
