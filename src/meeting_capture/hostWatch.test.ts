import { expect, it } from 'vitest';
import { type Runner, type Standing, whoRuns } from './HostWatch';

const running = { status: 'uploading', live_owner_connected: true } as const;
const left = { ...running, live_owner_connected: false } as const;
const recovered = {
  ...left,
  status: 'done',
  auto_finalized_reason: 'server_startup_recovery',
} as const;
const lost = (lingersForMs: number, hasSlept = false) => ({ lingersForMs, hasSlept });

it.each<[string, Standing | null, Parameters<typeof whoRuns>[1], Runner]>([
  ['nobody tells', null, lost(0), 'mine'],
  ['nobody tells a device that slept', null, lost(0, true), 'wait'],
  ['it has ended', { record: { ...left, status: 'done' } }, lost(Infinity), 'over'],
  ['it has failed', { record: { ...left, status: 'error' } }, lost(0), 'over'],
  ['it is being summed up', { record: { ...left, status: 'generating' } }, lost(0), 'over'],
  ['the server has started anew', { record: recovered }, lost(0), 'mine'],
  ['so it has, and somebody only looks', { record: recovered }, null, 'over'],
  ['its host is away', { record: left }, lost(0), 'mine'],
  ['a colleague has taken it up and is away', { record: left, isOthers: true }, lost(0), 'theirs'],
  ['it has a host', { record: running }, null, 'theirs'],
  ['it has a host who is not this page', { record: running }, lost(0), 'theirs'],
  ['its host may be a line that was just closed', { record: running }, lost(3000), 'wait'],
  ['its host may be a line that broke', { record: running }, lost(Infinity), 'mine'],
])('tells who runs a meeting when %s', (_situation, standing, lostLine, runner) => {
  expect(whoRuns(standing, lostLine)).toBe(runner);
});
