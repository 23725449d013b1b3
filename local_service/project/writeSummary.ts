/*
 * Builds a Markdown digest from the passages of the chosen sources, quoting their sentences
 * unchanged. Passages are split into questions and statements, and statements into those from
 * meetings and the rest. Each group is put in order of language, cut to a limit and set under a
 * heading in the wanted language.
 */
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage.ts';
import type { StoredProject } from '../records.ts';
import type { Passage } from './knowledge.ts';

const headings = {
  en: {
    overview: 'Overview',
    documents: 'From the documents',
    decisions: 'Decided in meetings',
    questions: 'Open questions',
    asked: 'Written for',
    nothing: 'The chosen sources hold no text that could be read yet.',
  },
  ja: {
    overview: '概要',
    documents: '資料から',
    decisions: '会議での決定',
    questions: '未決事項',
    asked: '指示',
    nothing: '選択した資料には、まだ読み取れる文章がありません。',
  },
  vi: {
    overview: 'Tổng quan',
    documents: 'Từ tài liệu',
    decisions: 'Quyết định trong các cuộc họp',
    questions: 'Vấn đề còn mở',
    asked: 'Theo yêu cầu',
    nothing: 'Các nguồn đã chọn chưa có nội dung đọc được.',
  },
} satisfies Record<UiLanguage, object>;

type Order = {
  project: StoredProject;
  passages: Passage[];
  language: UiLanguage;
  prompt?: string | undefined;
};

/** A digest in the sources' own sentences; other languages only where the wanted one has little. */
export function writeSummary({ project, passages, language, prompt }: Order): string {
  const texts = headings[language];
  // Accepts the full-width question mark as well, which Japanese text uses.
  const isQuestion = ({ text }: Passage) => /[?？]$/.test(text);
  const statements = passages.filter((passage) => !isQuestion(passage));
  const inLanguage = (found: Passage[]) => {
    const own = found.filter((passage) => passage.language === language);
    // Two passages in the wanted language are enough to leave the others out. With one Japanese
    // passage among four and language ja, all four are kept, the Japanese one first.
    return own.length > 1 ? own : [...own, ...found.filter((passage) => !own.includes(passage))];
  };
  const decisions = statements.filter(({ source }) => source === 'meeting');
  const others = statements.filter(({ source }) => source !== 'meeting');
  // section gives false for an empty group, and the filter removes it together with its heading.
  const parts = [
    section(texts.documents, oneASource(inLanguage(others))),
    section(texts.decisions, inLanguage(decisions).slice(0, 5)),
    section(texts.questions, inLanguage(passages.filter(isQuestion)).slice(0, 4)),
  ].filter(Boolean);
  return [
    prompt && `> ${texts.asked}: ${prompt.replaceAll('\n', ' ')}`,
    `## ${texts.overview}\n\n${project.description || project.name}`,
    ...(parts.length > 0 ? parts : [texts.nothing]),
  ]
    .filter(Boolean)
    .join('\n\n');
}

/**
 * Keeps the first passage of each source, for at most seven sources, so a long document can't
 * crowd out the rest. The Map keeps the order of insertion, so the wanted language still leads.
 */
function oneASource(passages: Passage[]) {
  const firsts = new Map<string, Passage>();
  for (const passage of passages)
    if (!firsts.has(passage.sourceId)) firsts.set(passage.sourceId, passage);
  return [...firsts.values()].slice(0, 7);
}

const section = (heading: string, passages: Passage[]) =>
  passages.length > 0 &&
  `## ${heading}\n\n${passages.map(({ text, label }) => `- ${text} (${label})`).join('\n')}`;
