/*
 * Checks how an address becomes a topic, and that the questions of each language fit the search
 * and each other. An unknown code still gives a topic, but a code without the topic gives none.
 */
import { describe, expect, it } from 'vitest';
import { supportedLanguages } from '../../foundation/ui_language/uiLanguage';
import { faqItems } from './faqItems';
import { findFaqItems, readFaqTopic } from './useFaqSearch';

it.each([
  ['?topic=mic-errors&code=531', { code: '531' }],
  ['?topic=mic-errors&code=999', { code: null }],
  ['?topic=mic-errors', { code: null }],
  ['?code=531', null],
])('reads the topic of "%s"', (query, topic) => {
  expect(readFaqTopic(query)).toEqual(topic);
});

describe.each(supportedLanguages)('the questions in "%s"', (language) => {
  const items = faqItems[language];

  it('lead from each microphone error to its answer alone', () => {
    // The spaces around the code show that the search text is trimmed.
    for (const code of ['530', '531', '532', '533']) {
      expect(findFaqItems(items, ` ${code} `)).toEqual([items[5]]);
    }
    expect(findFaqItems(items, items[5]?.question ?? '')).toEqual([items[5]]);
  });

  it('have the same parts', () => {
    const partsOf = (answer = '') => answer.match(/^## \d+|^- \*\*\w+|^- \[|^./gm);
    expect(items.map(({ icon }) => icon)).toEqual(faqItems.en.map(({ icon }) => icon));
    // Drops the first letter of the opening sentence, which differs between languages.
    expect(partsOf(items[5]?.answer)?.slice(1)).toEqual(partsOf(faqItems.en[5]?.answer)?.slice(1));
  });
});
