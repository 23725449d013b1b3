/*
 * Answers a question about a project by quoting the project's own records word for word. Once a
 * question is validated and a fixed wait is over, the passages gathered by knowledgeOf are ranked
 * by findPassages, and the best ones are joined into one text with a reference for each.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { ProjectChatAnswer } from '../../src/foundation/records/chat.ts';
import { chatTurns, jsonBody, trimmedText } from '../contract.ts';
import type { ProjectEnv } from './access.ts';
import { findPassages, knowledgeOf, type Passage } from './knowledge.ts';
import { languageOf } from './languageOf.ts';

const thinkingTakesMs = 1500;
const mostReferences = 5;

const question = z.strictObject({ message: trimmedText, history: chatTurns(8) });

const phrases = {
  en: { also: 'Also on record:', nothing: 'Nothing on record speaks of that yet.' },
  ja: { also: '関連する記録:', nothing: 'その件についての記録はまだありません。' },
  vi: { also: 'Thông tin liên quan:', nothing: 'Chưa có tài liệu nào nói về việc này.' },
};

export const chat = new Hono<ProjectEnv>().post('/', jsonBody(question), async (context) => {
  const { world, project } = context.var;
  await world.work.wait(thinkingTakesMs);
  return context.json(answer(knowledgeOf(project, world), context.req.valid('json').message));
});

/**
 * The best passage opens the answer and the rest follow as a list in order of rank. Three hits
 * give one quote, two bullets and three references; a single hit leaves out the heading.
 */
function answer(knowledge: Passage[], message: string): ProjectChatAnswer {
  const { also, nothing } = phrases[languageOf(message)];
  const found = findPassages(knowledge, message, mostReferences);
  const [best, ...others] = found;
  const more = others.map(({ text, label }) => `- ${text} (${label})`);
  // Without a hit, it still tells what there is to ask about.
  const shown = best ? found : knowledge.slice(0, 1);
  // With no knowledge at all, shown is empty too, which leaves the nothing phrase alone and no
  // references.
  const lines = best
    ? [best.text, ...(more.length > 0 ? [`${also}\n\n${more.join('\n')}`] : [])]
    : [nothing, ...shown.map(({ text }) => `> ${text}`)];
  return {
    answer: lines.join('\n\n'),
    references: shown.map(({ id, label, description }) => ({
      chunk_id: id,
      source_label: label,
      source_description: description,
    })),
  };
}
