import { expect, it } from 'vitest';
import { type Runner, type Standing, whoRuns } from './HostWatch';

const running = { status: 'uploading', live_owner_connected: true } as const;
const left = { ...running, live_owner_connected: false } as const;
const recovered = {
  ...left,
  status: 'done',
  auto_finalized_reason: 'server_startup_recovery',
} as const;
const gone = (countedForMs: number, hasSlept = false) => ({ countedForMs, hasSlept });

it.each<[string, Standing | null, Parameters<typeof whoRuns>[1], Runner]>([
  ['nobody tells', null, gone(0), 'mine'],
  ['nobody tells a device that slept', null, gone(0, true), 'wait'],
  ['it has ended', { record: { ...left, status: 'done' } }, gone(Infinity), 'over'],
  ['it has failed', { record: { ...left, status: 'error' } }, gone(0), 'over'],
  ['it is being summed up', { record: { ...left, status: 'generating' } }, gone(0), 'over'],
  ['the server has started anew', { record: recovered }, gone(0), 'mine'],
  ['so it has, and somebody only looks', { record: recovered }, null, 'over'],
  ['its host is away', { record: left }, gone(0), 'mine'],
  ['a colleague has taken it up and is away', { record: left, isOthers: true }, gone(0), 'theirs'],
  ['it has a host', { record: running }, null, 'theirs'],
  ['it has a host who is not this page', { record: running }, gone(0), 'theirs'],
  ['its host may be a line that was just closed', { record: running }, gone(3000), 'wait'],
  ['its host may be a line that broke', { record: running }, gone(Infinity), 'mine'],
])('tells who runs a meeting when %s', (_situation, standing, former, runner) => {
  expect(whoRuns(standing, former)).toBe(runner);
});
