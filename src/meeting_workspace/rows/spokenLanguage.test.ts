import { expect, it } from 'vitest';
import type { Recording } from '../../foundation/records/recording';
import { spokenLanguage } from './spokenLanguage';

const twoWay: Partial<Recording> = {
  speech_languages: ['ja', 'vi'],
  translation_mode: 'two_way',
};
const withThird = { ...twoWay, speech_languages: ['en', 'ja', 'vi'] };

it.each<[string, Partial<Recording>, string | null, string | undefined]>([
  ['the only one', { speech_languages: ['ja'] }, 'en', 'ja'],
  ['one of several', { speech_languages: ['ja', 'en'] }, 'vi', undefined],
  ['the other one of two', twoWay, 'ja', 'vi'],
  ['of two, without a translation', twoWay, null, undefined],
  ['one of three, two of them translated', withThird, 'ja', undefined],
])('knows %s', (_name, meeting, translation_language, language) => {
  expect(spokenLanguage(meeting, { translation_language })).toBe(language);
});
