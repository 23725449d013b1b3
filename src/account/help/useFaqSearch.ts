import { useState } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { FaqItem } from './FaqItem';
import { faqItems } from './faqItems';
import { foldSearchText } from '../../foundation/text/foldSearchText';

const microphoneCodes = ['530', '531', '532', '533'];

/** Which answer the address asks for; null without one. */
type FaqTopic = { code: string | null } | null;

export function readFaqTopic(query: string): FaqTopic {
  const params = new URLSearchParams(query);
  if (params.get('topic') !== 'mic-errors') return null;
  const code = params.get('code') ?? '';
  return { code: microphoneCodes.includes(code) ? code : null };
}

/** Those in which the text occurs as it is typed, accents and case aside; all without one. */
export function findFaqItems(items: readonly FaqItem[], search: string): readonly FaqItem[] {
  const wanted = foldSearchText(search).trim();
  return items.filter(({ category, question, answer }) =>
    foldSearchText(`${category} ${question} ${answer}`).includes(wanted),
  );
}

/** What is looked for among the questions, and which answer is open: the first one, until the user chooses. */
export function useFaqSearch(language: UiLanguage, topic: FaqTopic) {
  const items = faqItems[language];
  const topicSearch = topic && (topic.code ?? items.at(-1)?.question ?? '');
  const [state, setState] = useState({ language, search: topicSearch ?? '', openIndex: 0 });
  if (state.language !== language) {
    setState({ language, search: topicSearch ?? state.search, openIndex: 0 });
  }
  return {
    items: findFaqItems(items, state.search),
    search: state.search,
    openIndex: state.openIndex,
    setSearch: (search: string) => setState({ language, search, openIndex: 0 }),
    toggle: (index: number) =>
      setState({ ...state, openIndex: index === state.openIndex ? -1 : index }),
  };
}
