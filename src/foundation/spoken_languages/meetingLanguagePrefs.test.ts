/*
 * Checks which remembered language choices survive being read from a storage or written to one. A
 * fake storage with a single slot stands behind every case: `load` puts a value into it as JSON
 * and reads it back through the real loader, while the last test calls saving and loading
 * directly. The slot outlives a test, so it is emptied before each one.
 */
import { beforeEach, expect, it } from 'vitest';
import {
  loadMeetingLanguagePrefs,
  type MeetingLanguagePrefs,
  saveMeetingLanguagePrefs,
} from './meetingLanguagePrefs';

let stored: string | null = null;
const storage = {
  getItem: () => stored,
  setItem: (_key: string, value: string) => {
    stored = value;
  },
};
const load = (value: unknown) => {
  stored = JSON.stringify(value);
  return loadMeetingLanguagePrefs(storage);
};

beforeEach(() => {
  stored = null;
});

/**
 * Runs from "en-10" to "en-79". Starting at 10 matters: a code needs at least two characters
 * behind its hyphen, so "en-0" to "en-9" would be dropped as unsound before the limit of 60 came
 * into play.
 */
const codes = Array.from({ length: 70 }, (_, index) => `en-${index + 10}`);

// In the second row 7 is no text, "auto" has four letters where two or three are allowed, and the
// second "en" is a duplicate. "EN" stays, because duplicates are compared by exact text.
it.each([
  ['the first 60 languages', { speechLanguages: codes }, { speechLanguages: codes.slice(0, 60) }],
  [
    'sound codes once, in their own case',
    { speechLanguages: ['en', 7, 'EN', 'en', 'auto', ''] },
    { speechLanguages: ['en', 'EN'] },
  ],
  ['no empty list', { speechLanguages: ['auto'] }, {}],
  ['the wish to follow the interface', { summaryLanguage: 'ui' }, { summaryLanguage: 'ui' }],
  ['no unknown word', { summaryLanguage: 'auto', translationMode: 'both', other: 1 }, {}],
  [
    'no flag that is a text',
    { translationEnabled: 'true', ttsEnabled: false },
    { ttsEnabled: false },
  ],
  ['a voice of 100 letters', { ttsVoice: 'v'.repeat(100) }, { ttsVoice: 'v'.repeat(100) }],
  ['no voice of 101', { ttsVoice: 'v'.repeat(101) }, {}],
  [
    'enabled and voice of each read-aloud language',
    {
      ttsLanguageSettings: {
        en: { enabled: true, voice: 'a', speed: 2 },
        auto: { enabled: true, voice: 'a' },
        ja: { enabled: 'yes', voice: 'a' },
        vi: null,
      },
    },
    { ttsLanguageSettings: { en: { enabled: true, voice: 'a' } } },
  ],
  ['no list of read-aloud settings', { ttsLanguageSettings: [] }, {}],
  ['nothing of a list', [1], {}],
  ['nothing of nothing', null, {}],
])('keeps %s', (_name, value, expected) => {
  expect(load(value)).toEqual(expected);
});

it('replaces the whole record, and lives without a storage', () => {
  saveMeetingLanguagePrefs({ ttsEnabled: true, ttsLanguage: 'ja' }, storage);
  saveMeetingLanguagePrefs({ ttsLanguage: 'vi', other: 1 } as MeetingLanguagePrefs, storage);
  // `ttsEnabled` is gone because nothing is merged with the earlier record, and `other` because
  // saving filters through the same reader as loading.
  expect(stored).toBe('{"ttsLanguage":"vi"}');

  stored = 'not JSON';
  expect(loadMeetingLanguagePrefs(storage)).toEqual({});

  const refuse = () => {
    throw new Error('refused');
  };
  // Both calls throw, so the test would already fail at the save if that let the error through.
  const broken = { getItem: refuse, setItem: refuse };
  saveMeetingLanguagePrefs({ ttsEnabled: true }, broken);
  expect(loadMeetingLanguagePrefs(broken)).toEqual({});
});
