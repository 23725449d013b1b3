/*
 * Answers a help question with the best matching FAQ entry in the language asked for. The handler
 * first waits on the world's work clock, then answer() turns that language's entries into passages
 * and has findPassages choose among them.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { en } from '../src/account/help/faqItems.en.ts';
import { ja } from '../src/account/help/faqItems.ja.ts';
import { vi } from '../src/account/help/faqItems.vi.ts';
import { supportedLanguages, type UiLanguage } from '../src/foundation/ui_language/uiLanguage.ts';
import { chatTurns, jsonBody, type SignedInEnv, signedIn, trimmedText } from './contract.ts';
import { findPassages } from './project/knowledge.ts';

const faqItems = { en, ja, vi };
const thinkingTakesMs = 1200;

/**
 * The history must hold one to eight turns; an empty one is refused.
 */
const question = z.strictObject({
  message: trimmedText,
  language: z.enum(supportedLanguages),
  history: chatTurns(8).min(1),
});

const unknown = {
  en: 'I have found nothing on that. I can tell you about:',
  ja: 'その件については見つかりませんでした。次のことならご案内できます。',
  vi: 'Mình chưa tìm thấy thông tin về việc này. Mình có thể hướng dẫn về:',
};

/** Answers how the product is used, from what the help page itself says. */
export const faq = new Hono<SignedInEnv>()
  .use(signedIn)
  .post('/chat', jsonBody(question), async (context) => {
    const { message, language } = context.req.valid('json');
    await context.var.world.work.wait(thinkingTakesMs);
    return context.json({ answer: answer(message, language) });
  });

function answer(message: string, language: UiLanguage): string {
  const items = faqItems[language];
  // The entries take the shape of project passages so that the same search serves both; the
  // entry's answer is the text.
  const passages = items.map((item, index) => ({
    id: String(index),
    source: 'document' as const,
    sourceId: 'faq',
    label: item.question,
    description: item.category,
    text: item.answer,
    language,
  }));
  // At most one passage is asked for; when none matches, best is undefined and the questions are
  // listed instead.
  const [best] = findPassages(passages, message, 1);
  if (best) return best.text;
  // With two entries this gives three lines: the lead-in and two questions.
  return [unknown[language], ...items.map((item) => `- ${item.question}`)].join('\n');
}
