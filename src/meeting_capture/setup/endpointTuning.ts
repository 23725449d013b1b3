import { readStoredJson, writeStored } from '../../foundation/browserStorage';
import type { EndpointTuningCopy } from './endpointTuning.texts';

export { endpointTuningCopy } from './endpointTuning.texts';

/** Decides when the recogniser takes a sentence as finished. Null leaves it to the server. */
export type EndpointTuning = {
  /** How long to wait after speech stops. */
  maxEndpointDelayMs: number | null;
  /** How eagerly the end of a sentence is seen. */
  endpointSensitivity: number | null;
  /** How far fast results come before exact ones. */
  endpointLatencyAdjustmentLevel: number | null;
};

type Limits = { min: number; max: number; step: number; perUnit: number; shownDefault: number };

/**
 * `perUnit`: how many steps of a unit can be stored, 10 for tenths. `shownDefault`: what a slider
 * shows while the server decides.
 */
export const endpointTuningLimits = {
  maxEndpointDelayMs: { min: 500, max: 3000, step: 100, perUnit: 1, shownDefault: 1700 },
  endpointSensitivity: { min: -1, max: 1, step: 0.1, perUnit: 10, shownDefault: 0 },
  endpointLatencyAdjustmentLevel: { min: 0, max: 3, step: 1, perUnit: 1, shownDefault: 0 },
} satisfies Record<keyof EndpointTuning, Limits>;

const storageKey = 'velmio:soniox-endpoint-tuning';

export const emptyEndpointTuning = (): EndpointTuning => ({
  maxEndpointDelayMs: null,
  endpointSensitivity: null,
  endpointLatencyAdjustmentLevel: null,
});

function clamp(value: unknown, { min, max, perUnit }: Limits): number | null {
  if (typeof value !== 'number' || !Number.isFinite(value)) return null;
  return Math.round(perUnit * Math.min(max, Math.max(min, value))) / perUnit;
}

type UncheckedTuning = { [Field in keyof EndpointTuning]?: unknown };

/** Pulls each number into its bounds; what is no number becomes null. */
export function clampEndpointTuning(tuning?: UncheckedTuning | null): EndpointTuning {
  const limits = endpointTuningLimits;
  return {
    maxEndpointDelayMs: clamp(tuning?.maxEndpointDelayMs, limits.maxEndpointDelayMs),
    endpointSensitivity: clamp(tuning?.endpointSensitivity, limits.endpointSensitivity),
    endpointLatencyAdjustmentLevel: clamp(
      tuning?.endpointLatencyAdjustmentLevel,
      limits.endpointLatencyAdjustmentLevel,
    ),
  };
}

/** The tuning that new meetings on this device start from. */
export const loadEndpointTuning = (): EndpointTuning =>
  clampEndpointTuning(Object(readStoredJson(storageKey)));

export const saveEndpointTuning = (tuning: EndpointTuning): void =>
  writeStored(storageKey, JSON.stringify(clampEndpointTuning(tuning)));

/** One line that names what differs from the defaults. */
export function describeEndpointTuning(tuning: EndpointTuning, copy: EndpointTuningCopy): string {
  const isChosen = (field: keyof EndpointTuning) =>
    tuning[field] !== null && tuning[field] !== endpointTuningLimits[field].shownDefault;
  const parts = [
    isChosen('maxEndpointDelayMs') && `${copy.delay} ${tuning.maxEndpointDelayMs} ms`,
    isChosen('endpointSensitivity') && `${copy.sensitivity} ${tuning.endpointSensitivity}`,
    isChosen('endpointLatencyAdjustmentLevel') &&
      `${copy.level} ${tuning.endpointLatencyAdjustmentLevel}`,
  ];
  return parts.filter(Boolean).join(', ') || copy.description;
}
