import { beforeEach, expect, it, vi } from 'vitest';
import {
  describeEndpointTuning,
  endpointTuningCopy,
  loadEndpointTuning,
  saveEndpointTuning,
} from './endpointTuning';

let stored: string | null = null;

beforeEach(() => {
  vi.stubGlobal('localStorage', {
    getItem: () => stored,
    setItem: (_key: string, value: string) => (stored = value),
  });
  return () => vi.unstubAllGlobals();
});

const tuning = (delay: number | null, sensitivity: number | null, level: number | null) => ({
  maxEndpointDelayMs: delay,
  endpointSensitivity: sensitivity,
  endpointLatencyAdjustmentLevel: level,
});

const description = 'Sentence break time, sensitivity and response priority while speaking';

it.each([
  [tuning(250, 0.55, 2.5), tuning(500, 0.6, 3), 'Wait 500 ms, Sensitivity 0.6, Priority 3'],
  [tuning(1234.5, -0.25, -1), tuning(1235, -0.2, 0), 'Wait 1235 ms, Sensitivity -0.2'],
  [tuning(1700, 0, 0), tuning(1700, 0, 0), description],
  [tuning(null, NaN, null), tuning(null, null, null), description],
])('is stored within its bounds and told in a line: %o', (given, kept, line) => {
  saveEndpointTuning(given);
  const loaded = loadEndpointTuning();
  expect(loaded).toEqual(kept);
  expect(describeEndpointTuning(loaded, endpointTuningCopy('en'))).toBe(line);
});

it.each([null, 'not json', '5', '{"maxEndpointDelayMs":"900"}'])('reads %s as unset', (text) => {
  stored = text;
  expect(loadEndpointTuning()).toEqual(tuning(null, null, null));
});
