import { expect, it } from 'vitest';
import {
  createTextDeltaTracker,
  finishedPhrases,
  selectTtsVoiceForTranslation,
  shouldSpeakTranslation,
} from './readAloud';

it.each([
  ['a cut word', ['Hello wor', 'Hello world'], ['Hello wor', 'world']],
  ['a repeat', ['Hello', ' Hello '], ['Hello', '']],
  ['only punctuation', ['Hello.', 'Hello. ...'], ['Hello.', '']],
  ['a correction', ['I sink so', 'I think so'], ['I sink so', 'think so']],
  ['half an emoji', ['😀', '😁 go'], ['', '😁 go']],
  ['an accent of its own', ['toi di', 'toi di\u0301 bo'], ['toi di', 'di\u0301 bo']],
  ['words without blanks', ['今日は', '今日は会議です'], ['今日は', '会議です']],
  ['a text cut back for a while', ['I go home', 'I go', 'I go home now'], ['I go home', '', 'now']],
])('speaks only what is new: %s', (_name, texts, spoken) => {
  const tracker = createTextDeltaTracker();
  expect(texts.map((text) => tracker.push('7:en', text))).toEqual(spoken);
});

/** Every beginning of a text, as it comes from a translation that grows letter by letter. */
const growing = (text: string) => Array.from(text, (_, at) => text.slice(0, at + 1));

it.each([
  ['ja', '確認します。次に、売上は1.5倍です', ['確認します。', '次に、', '売上は1.5倍です']],
  ['zh-CN', '我们明天开会，请准备。', ['我们明天开会，', '请准备。']],
  ['ja', 'Google Meetで話します', ['Google', 'Meetで話します']],
  ['th', 'เราจะประชุม พรุ่งนี้', ['เราจะประชุม', 'พรุ่งนี้']],
])('speaks no word in halves where none are parted by blanks: %s %s', (language, text, spoken) => {
  const tracker = createTextDeltaTracker();
  const pieces = growing(text).map((part) => tracker.push('7', finishedPhrases(part, language)));
  expect([...pieces, tracker.push('7', text)].filter(Boolean)).toEqual(spoken);
});

it('forgets the key that was pushed least recently', () => {
  const tracker = createTextDeltaTracker({ maxEntries: 2 });
  const pushes = ['a one', 'b one', 'a two', 'c one', 'a three', 'b two'];
  expect(pushes.map((push) => tracker.push(push.slice(0, 1), `so ${push.slice(2)}`))).toEqual([
    'so one',
    'so one',
    'two',
    'so one',
    'three',
    'so two',
  ]);
});

it.each([
  [{}, { language: 'ja', voice: 'Aoi' }],
  [{ enabled: false }, null],
  [
    { translationLanguage: null, sourceLanguage: 'en' },
    { language: 'ja', voice: 'Aoi' },
  ],
  [{ translationLanguage: null, sourceLanguage: 'vi' }, null],
  [{ translationLanguage: 'en' }, null],
])('picks the voice of a two-way translation: %o', (change, expected) => {
  const translation = {
    enabled: true,
    translationLanguage: ' JA ',
    translationLanguageA: 'en',
    translationLanguageB: 'ja',
    languageSettings: {
      en: { enabled: false, voice: 'Ann' },
      ja: { enabled: true, voice: 'Aoi ' },
    },
  };
  expect(selectTtsVoiceForTranslation({ ...translation, ...change })).toEqual(expected);
});

it.each([
  [{ text: 'Xin chào', translationLanguage: 'VI' }, true],
  [{ text: ' ', translationLanguage: 'vi' }, false],
  [{ text: 'Hello', translationLanguage: 'en' }, false],
])('reads only translations into the chosen language: %o', (translation, expected) => {
  expect(shouldSpeakTranslation({ enabled: true, readLanguage: 'vi', ...translation })).toBe(
    expected,
  );
});
