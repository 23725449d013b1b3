import { Hono } from 'hono';
import { z } from 'zod';
import { chatTurns, jsonBody, trimmedText } from '../contract.ts';
import { findPassages, type Passage } from '../project/knowledge.ts';
import { languageOf } from '../project/languageOf.ts';
import type { MeetingEnv } from './access.ts';

const thinkingTakesMs = 1500;
/** So much of a meeting can be thought over at once. */
const readableSegments = 200;

const question = z.strictObject({ message: trimmedText, history: chatTurns(12) });

const phrases = {
  en: { said: 'This is what was said about it:', nothing: 'Nobody spoke about that.' },
  ja: {
    said: 'この件については、次の発言がありました。',
    nothing: 'その件についての発言はありません。',
  },
  vi: { said: 'Cuộc họp có nói về việc này:', nothing: 'Không ai nhắc đến việc này.' },
};

export const chat = new Hono<MeetingEnv>().post('/', jsonBody(question), async (context) => {
  const { world, meeting, contents } = context.var;
  const { message } = context.req.valid('json');
  await world.work.wait(thinkingTakesMs);
  const recent = contents.segments.slice(-readableSegments);
  const passages = recent.map(({ id, speaker, text }): Passage => ({
    id,
    source: 'meeting',
    sourceId: meeting.id,
    label: meeting.speaker_labels?.[speaker] ?? speaker,
    description: '',
    text,
    language: languageOf(text),
  }));
  const { said, nothing } = phrases[languageOf(message)];
  const found = findPassages(passages, message, 4);
  const quotes = found.map(({ label, text }) => `- **${label}:** ${text}`);
  return context.json({
    reply: found.length > 0 ? [said, quotes.join('\n')].join('\n\n') : nothing,
    truncated: recent.length < contents.segments.length,
  });
});
