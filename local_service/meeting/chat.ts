/*
 * Answers a question about a meeting by quoting its transcript. The route hands the message to
 * answerQuestion, which waits a while, turns the latest segments into passages, lets findPassages
 * pick one, and replies with it and the segments right after it. The reply's fixed phrases follow
 * the language detected in the question.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { MeetingChatAnswer } from '../../src/foundation/records/chat.ts';
import { chatTurns, jsonBody, trimmedText } from '../contract.ts';
import { findPassages, type Passage } from '../project/knowledge.ts';
import { languageOf } from '../project/languageOf.ts';
import type { Meeting, MeetingContents } from '../records.ts';
import type { World } from '../world.ts';
import type { MeetingEnv } from './access.ts';

const thinkingTakesMs = 1500;
/** So much of a meeting can be thought over at once. */
const readableSegments = 270;
/** A question is quoted with what was answered. */
const quotedSegments = 3;

export const question = z.strictObject({ message: trimmedText, history: chatTurns(12) });

const phrases = {
  en: { said: 'This is what was said about it:', nothing: 'Nobody spoke about that.' },
  ja: {
    said: 'この件については、次の発言がありました。',
    nothing: 'その件についての発言はありません。',
  },
  vi: { said: 'Cuộc họp có nói về việc này:', nothing: 'Không ai nhắc đến việc này.' },
};

export const chat = new Hono<MeetingEnv>().post('/', jsonBody(question), async (context) => {
  const { world } = context.var;
  return context.json(await answerQuestion(world, context.var, context.req.valid('json').message));
});

export async function answerQuestion(
  world: World,
  { meeting, contents }: { meeting: Meeting; contents: MeetingContents },
  message: string,
): Promise<MeetingChatAnswer> {
  await world.work.wait(thinkingTakesMs);
  const language = languageOf(message);
  // With 300 segments the first 30 are left out and truncated is true; with 270 or fewer none are,
  // and it is false.
  const recent = contents.segments.slice(-readableSegments);
  const passages = recent.map((segment): Passage => {
    const { id, speaker, text, translation_text: translation } = segment;
    return {
      id,
      source: 'meeting',
      sourceId: meeting.id,
      label: meeting.speaker_labels?.[speaker] ?? speaker,
      description: '',
      text: translation && segment.translation_language === language ? translation : text,
      language,
    };
  });
  const { said, nothing } = phrases[language];
  const [found] = findPassages(passages, message, 1);
  // indexOf compares by identity, so findPassages has to return one of the very objects it was
  // given. A match at 267 of 270 quotes 267 to 269; one at 269 quotes just itself. The 0 for no
  // match has no effect, as the reply then ignores the quotes.
  const place = found ? passages.indexOf(found) : 0;
  const quotes = passages
    .slice(place, place + quotedSegments)
    .map(({ label, text }) => `- **${label}:** ${text}`);
  return {
    reply: found ? [said, quotes.join('\n')].join('\n\n') : nothing,
    truncated: recent.length < contents.segments.length,
  };
}
