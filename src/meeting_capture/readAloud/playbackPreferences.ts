import { readStoredJson, writeStored } from '../../foundation/browserStorage';
import { isRecord } from '../../foundation/isRecord';
import { silentPlayback } from './ttsPlaybackState';

type PlaybackPreferences = { volume: number; speed: number };

const storageKey = 'velmio:translation-tts-playback';

const between = (least: number, most: number, value: number) =>
  Math.min(most, Math.max(least, value));

/** Any value as a volume; what is no number is silence. */
export const volumeOf = (value: unknown): number => between(0, 1, Number(value) || 0);

/** Any value as a speed in tenths; what is no number is the usual speed. */
export function speedOf(value: unknown): number {
  const speed = Number(value);
  if (!Number.isFinite(speed)) return silentPlayback.speed;
  return Math.round(between(0.1, 4, speed) * 10) / 10;
}

export function loadPlaybackPreferences(): PlaybackPreferences {
  const stored = readStoredJson(storageKey);
  const { volume, speed } = isRecord(stored) ? stored : {};
  return {
    volume: Number.isFinite(volume) ? volumeOf(volume) : silentPlayback.volume,
    speed: Number.isFinite(speed) ? speedOf(speed) : silentPlayback.speed,
  };
}

export const savePlaybackPreferences = ({ volume, speed }: PlaybackPreferences): void =>
  writeStored(storageKey, JSON.stringify({ volume, speed }));
