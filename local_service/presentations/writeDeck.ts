/*
 * Builds a deck's slides from passages of a project's sources. Statements from documents,
 * statements from meetings and questions each get a slide, between a cover and a closing one.
 * `entry` shortens the passages, and `plantSlide` completes the result.
 */
import type { Slide } from '../../src/foundation/records/presentation.ts';
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage.ts';
import type { Passage } from '../project/knowledge.ts';
import type { StoredProject } from '../records.ts';
import type { SlideSeed } from './seed/DeckSeed.ts';
import { plantSlide } from './seed/plantDeck.ts';

const words = {
  en: {
    cover: 'Cover',
    state: ['Where we stand', 'What the documents say'],
    decisions: ['Decisions', 'What the meetings settled'],
    questions: ['Open', 'What is still to be answered'],
    end: ['Next', 'Let us decide what comes first'],
  },
  ja: {
    cover: '表紙',
    state: ['現状', '資料から分かること'],
    decisions: ['決定事項', '会議で決まったこと'],
    questions: ['未決事項', 'これから答えること'],
    end: ['次の一歩', '最初の一歩を決めましょう'],
  },
  vi: {
    cover: 'Mở đầu',
    state: ['Hiện trạng', 'Tài liệu cho biết điều gì'],
    decisions: ['Quyết định', 'Điều các cuộc họp đã thống nhất'],
    questions: ['Còn mở', 'Điều cần trả lời tiếp'],
    end: ['Tiếp theo', 'Hãy chọn việc làm trước tiên'],
  },
} satisfies Record<UiLanguage, object>;

type Order = { project: StoredProject; title: string; language: UiLanguage; passages: Passage[] };

/** A deck in the sources' own sentences; other languages only where the wanted one has little. */
export function writeDeck({ project, title, language, passages }: Order): Slide[] {
  const { cover, state, decisions, questions, end } = words[language];
  const own = passages.filter((passage) => passage.language === language);
  // Four passages in the wanted language are enough to leave out the others; with three or fewer,
  // all are used.
  const read = own.length > 3 ? own : passages;
  const isQuestion = ({ text }: Passage) => /[?？]$/.test(text);
  const isSaid = ({ source }: Passage) => source === 'meeting';
  const statements = read.filter((passage) => !isQuestion(passage));

  // Gives a list so that a part without passages vanishes when spread; otherwise one slide with
  // the first four.
  const part = (layout: string, [type = '', heading = '']: string[], found: Passage[]) =>
    found.length > 0 ? [{ layout, type, title: heading, items: found.slice(0, 4).map(entry) }] : [];
  // Two slides at least, five at most. The closing bullets are the last three statements, which
  // may repeat earlier slides.
  const slides: SlideSeed[] = [
    {
      layout: 'cover',
      type: cover,
      title: title.slice(0, 120),
      subtitle: project.description?.slice(0, 260) ?? null,
    },
    ...part(
      'idea_cards',
      state,
      statements.filter((passage) => !isSaid(passage)),
    ),
    ...part('workflow_cards', decisions, statements.filter(isSaid)),
    ...part('branch_cards', questions, read.filter(isQuestion)),
    { layout: 'closing', type: end[0]!, title: end[1]!, bullets: statements.slice(-3).map(entry) },
  ];
  // Numbering comes last, so a dropped part leaves no gap.
  return slides.map(plantSlide);
}

/**
 * Only the last extension goes: "plan.v2.pdf" becomes "plan.v2".
 */
const entry = ({ label, text }: Passage): [string, string] => [
  label.replace(/\.\w+$/, '').slice(0, 100),
  text.slice(0, 240),
];
