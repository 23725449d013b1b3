/*
 * Follows the choice of language and voice from the server's raw entries to what is spoken. One
 * small catalogue, read from untidy entries by the real `readCatalog`, serves nearly all of the
 * tests, so a change to it shifts their expected values as well. The selections build on `oneWay`,
 * which already agrees with the catalogue, and each case changes only what it is about.
 */
import { expect, it } from 'vitest';
import { readCatalog } from './LanguageCatalog';
import { correctSelection, type ReadAloudSelection, readAloudChoices } from './readAloudChoices';
import { resolveTtsReadLanguage } from './voiceChoice';

/**
 * Each entry is untidy in its own way: a code with blanks and capitals, a voice without an id, a
 * code given as `id`, voices that are no list. The last two have no usable code and are dropped.
 */
const catalog = readCatalog([
  { code: ' JA ', label: '日本語', english_name: 'Japanese', voices: [{ id: 'aoi' }, {}] },
  { id: 'vi', voices: [{ id: ' lan ', label: 'Lan' }, { id: 'minh' }] },
  { code: 'en', english_name: 'English', voices: 'none' },
  { label: 'without a code' },
  null,
]);

it('reads a catalogue leniently', () => {
  expect(catalog).toEqual([
    {
      code: 'ja',
      label: 'Japanese',
      english_name: 'Japanese',
      voices: [{ id: 'aoi', label: 'aoi' }],
    },
    {
      code: 'vi',
      label: 'vi',
      english_name: '',
      voices: [
        { id: 'lan', label: 'Lan' },
        { id: 'minh', label: 'minh' },
      ],
    },
    { code: 'en', label: 'English', english_name: 'English', voices: [] },
  ]);
});

it.each([
  ['two_way', '', ['vi', 'ja'], 'ja'],
  ['two_way', ' VI ', ['vi', 'ja'], 'vi'],
  ['one_way', 'vi', ['en'], 'en'],
] as const)(
  'speaks the right language: %s, so far "%s"',
  (mode, currentLanguage, allowed, selected) => {
    // In two-way mode the language so far is kept if it is one of the pair, even when written as "
    // VI "; with none so far, B is taken. One-way mode ignores it and follows the target.
    const resolution = resolveTtsReadLanguage({
      mode,
      translationLanguage: 'EN',
      translationLanguageA: 'vi',
      translationLanguageB: 'ja',
      supportedLanguageCodes: ['en', 'ja', 'vi'],
      currentLanguage,
    });
    expect(resolution).toEqual({
      allowedLanguageCodes: allowed,
      selectedLanguage: selected,
      locked: mode === 'one_way',
      unavailable: false,
    });
  },
);

const oneWay: ReadAloudSelection = {
  enabled: true,
  readLanguage: 'vi',
  voice: 'minh',
  languageSettings: {},
  translationMode: 'one_way',
  translationLanguage: 'vi',
  translationLanguageA: 'vi',
  translationLanguageB: 'ja',
};
const twoWay: ReadAloudSelection = {
  ...oneWay,
  translationMode: 'two_way',
  languageSettings: { vi: { enabled: false, voice: 'gone' }, fr: { enabled: true, voice: 'x' } },
};
/**
 * What `twoWay` has to become: `vi` stays off but swaps its unknown voice for the first one, `ja`
 * is added switched on with its first voice, and `fr`, which is not one of the pair, is dropped.
 */
const corrected = { vi: { enabled: false, voice: 'lan' }, ja: { enabled: true, voice: 'aoi' } };

// An empty correction means that nothing has to change. `fr` is missing from the catalogue, so
// reading aloud is switched off; once it is off, the same selection yields no further correction.
it.each([
  ['a sound choice', oneWay, {}],
  ['a new target', { ...oneWay, translationLanguage: 'ja' }, { readLanguage: 'ja', voice: 'aoi' }],
  ['no voices', { ...oneWay, translationLanguage: 'en' }, { readLanguage: 'en', voice: 'auto' }],
  [
    'a language that cannot be spoken',
    { ...oneWay, translationLanguage: 'fr' },
    { enabled: false },
  ],
  ['the same, off', { ...oneWay, translationLanguage: 'fr', enabled: false }, {}],
  ['two languages', twoWay, { languageSettings: corrected }],
  ['two that hold', { ...twoWay, languageSettings: corrected }, {}],
])('corrects only what the catalogue rules out: %s', (_name, selection, correction) => {
  expect(correctSelection(catalog, selection)).toEqual(correction);
  // An empty catalogue rules nothing out, so the user's choice survives while no languages are
  // known.
  expect(correctSelection([], selection)).toEqual({});
});

it('previews the voices that would speak', () => {
  expect(readAloudChoices(catalog, oneWay).samples).toEqual([{ language: 'vi', voice: 'minh' }]);
  // `vi` is switched off and gives no sample. `ja` has no settings in `twoWay`, yet it is
  // previewed with the voice that the correction would give it.
  expect(readAloudChoices(catalog, twoWay).samples).toEqual([{ language: 'ja', voice: 'aoi' }]);
});
