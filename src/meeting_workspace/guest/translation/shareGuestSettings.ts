/*
 * Keeps a guest's translation and read-aloud settings in browser storage, one key per field and
 * each value as a string. Loading fills gaps from the interface language, saving writes only what
 * differs from the previous settings, and repairing overwrites a stored target that loading had to
 * replace. The summary's language has no key, so it starts as "ui" with every load.
 */
import { readStored, writeStored } from '../../../foundation/browserStorage';
import type { UiLanguage } from '../../../foundation/ui_language/uiLanguage';
import { languageList } from '../../../foundation/spoken_languages/languageList';
import { baseLanguageCode, type GuestSettings } from '../guestSettings';

const storageKeys = {
  translationEnabled: 'velmio.shareTranslationEnabled',
  targetLanguage: 'velmio.shareTranslationLanguage',
  ttsEnabled: 'velmio.shareTtsEnabled',
  ttsLanguage: 'velmio.shareTtsLanguage',
  ttsVoice: 'velmio.shareTtsVoice',
} as const;

type StoredField = keyof typeof storageKeys;

const readAloudFields: readonly StoredField[] = ['ttsEnabled', 'ttsLanguage', 'ttsVoice'];

/**
 * Booleans become "true" or "false"; loading compares with "true", so a missing or different value
 * reads as off.
 */
const write = (settings: GuestSettings, fields: readonly StoredField[]) =>
  fields.forEach((field) => writeStored(storageKeys[field], String(settings[field])));

/** The settings stored on this device. Missing ones follow the language of the interface. */
export function loadShareGuestSettings(uiLanguage: UiLanguage): GuestSettings {
  const stored = (field: StoredField) => readStored(storageKeys[field]);
  const target = stored('targetLanguage');
  // The code must match the list exactly, otherwise the interface language is used as the target.
  const isKnown = languageList.some(({ code }) => code === target);
  return {
    translationEnabled: stored('translationEnabled') === 'true',
    targetLanguage: target && isKnown ? target : uiLanguage,
    ttsEnabled: stored('ttsEnabled') === 'true',
    ttsLanguage: stored('ttsLanguage') || target || uiLanguage,
    ttsVoice: stored('ttsVoice') || 'auto',
    summaryLanguage: 'ui',
  };
}

/** Replaces a stored language that is no longer offered by the one now in use. */
export function repairStoredTarget({ targetLanguage }: GuestSettings): void {
  const stored = readStored(storageKeys.targetLanguage);
  // With nothing stored, nothing is written, so the target keeps following the interface language.
  // If "xx" is stored but not in the list and the interface is "ja", "ja" replaces it.
  if (stored && stored !== targetLanguage) writeStored(storageKeys.targetLanguage, targetLanguage);
}

/** Stores only what has changed. */
export function saveShareGuestSettings(settings: GuestSettings, before: GuestSettings): void {
  const isChanged = (field: StoredField) => settings[field] !== before[field];
  write(settings, (['translationEnabled', 'targetLanguage'] as const).filter(isChanged));
  // One changed field stores all three. Switching `ttsEnabled` on thus also fixes the reading
  // language, which would otherwise follow the stored target at the next load.
  if (readAloudFields.some(isChanged)) write(settings, readAloudFields);
}

/**
 * Reading aloud needs both switches; `ttsEnabled` keeps its value while translation is off.
 */
export const isReadAloudOn = ({ translationEnabled, ttsEnabled }: GuestSettings): boolean =>
  translationEnabled && ttsEnabled;

/** The language that the meeting's summary is wanted in. */
export function summaryTarget(summaryLanguage: string, uiLanguage: UiLanguage): string {
  const code = baseLanguageCode(summaryLanguage);
  // An empty code or "ui" means the interface language as it is at the time of the call.
  return code && code !== 'ui' ? code : uiLanguage;
}
