/*
 * Answers translation orders with one JSON text or with a stream of server-sent events. The
 * handler checks the bearer key and the order of the fields, records the order and translates the
 * text. For a stream, streamed pulls events one at a time from the generator pieces, and a fault
 * taken from the world's queue can break the stream off or split its bytes.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { Hono } from 'hono';
import { z } from 'zod';
import { bearerToken } from '../accounts.ts';
import { breach, jsonBody, noQuery, type ServiceEnv } from '../contract.ts';
import type { TranslationFault } from './faults.ts';
import { translateText } from './phrases.ts';
import { translationKey } from './sharedMeeting.ts';

/**
 * The literals accept one value each, and an unknown key is refused. The text needs a character
 * that isn't white space; as target "de" passes, "de-AT" does not.
 */
const order = z.strictObject({
  text: z.string().regex(/\S/),
  source_lang: z.literal('auto'),
  target_lang: z.string().regex(/^[a-z]{2,3}$/),
  context: z.string().min(1).optional(),
  max_new_tokens: z.literal(4096),
  temperature: z.literal(0),
  stream: z.boolean(),
});

const pieceEveryMs = 40;
/**
 * Spaces and punctuation come out as segments too, so the pieces joined together give the text
 * again: "Hello, you" becomes "Hello", ",", " " and "you".
 */
const words = new Intl.Segmenter(undefined, { granularity: 'word' });

/**
 * The blank line ends a server-sent event. Events are encoded here already because cutOf works on
 * bytes.
 */
const event = (data: object) => new TextEncoder().encode(`data: ${JSON.stringify(data)}\n\n`);

async function* pieces(text: string, fault: TranslationFault | undefined, gone: AbortSignal) {
  const said = Array.from(words.segment(text), ({ segment }) => segment);
  for (const [index, piece] of said.entries()) {
    yield event({ text: piece });
    await sleep(pieceEveryMs);
    // Faults of this generator strike once, after the first piece. "cut_characters" passes through
    // untouched, since streamed deals with it on the finished bytes.
    if (index > 0 || !fault || fault.type === 'cut_characters') continue;
    if (fault.type === 'error') yield event({ text: ' [ERROR] The model is busy.' });
    // Keeps the stream open without further events until the reader cancels it.
    if (fault.type === 'stall')
      await new Promise((resolve) => gone.addEventListener('abort', resolve));
    // Ends without the done event, which is how a broken stream differs from a complete one.
    return;
  }
  yield event({ done: true });
}

/** Where a character of several bytes begins, else the middle. */
const cutOf = (bytes: Uint8Array) => {
  // In UTF-8 a byte above 0x7f belongs to a character of several bytes, so cutting right after the
  // first one splits it. For the piece "é" that byte has index 15, the cut is 16, and the
  // character's second byte travels in the next chunk. The done event is plain ASCII with 21 bytes
  // and is cut at 10.
  const character = bytes.findIndex((byte) => byte > 0x7f);
  return character < 0 ? bytes.length >> 1 : character + 1;
};

function streamed(text: string, fault: TranslationFault | undefined): ReadableStream<Uint8Array> {
  const gone = new AbortController();
  const events = pieces(text, fault, gone.signal);
  return new ReadableStream({
    async pull(controller) {
      const { done, value } = await events.next();
      // The reader may have cancelled while the next event was awaited, and a cancelled stream
      // takes no more chunks.
      if (gone.signal.aborted) return;
      if (done) return controller.close();
      if (fault?.type !== 'cut_characters') return controller.enqueue(value);
      const cut = cutOf(value);
      controller.enqueue(value.slice(0, cut));
      // The pause lets the first half leave by itself instead of together with the rest.
      await sleep(5);
      if (!gone.signal.aborted) controller.enqueue(value.slice(cut));
    },
    cancel: () => gone.abort(),
  });
}

/** Translates for guests' clients, for whoever holds the key. */
export const translation = new Hono<ServiceEnv>().post(
  '/v1/translate',
  noQuery,
  jsonBody(order),
  async (context) => {
    if (bearerToken(context) !== translationKey)
      return breach(context, 'Expected the key that is handed out to guests');
    // The order of keys is read from the body as it was sent, because the validated object need
    // not keep it. Optional keys that are absent drop out of the expectation, so leaving out
    // context is fine but sending stream before text is a breach.
    const sent = Object.keys(await context.req.json<object>());
    const expected = Object.keys(order.shape).filter((key) => sent.includes(key));
    if (sent.join() !== expected.join())
      return breach(context, `Expected the order ${expected.join()}`);
    const { guests } = context.var.world;
    const wanted = context.req.valid('json');
    // Recorded after both checks, so refused orders don't show up here.
    guests.translated.push(wanted);
    const text = translateText(wanted.text, wanted.target_lang);
    if (!wanted.stream) return context.json({ text });
    // Each streamed order uses up one queued fault, and an empty queue means none. Orders without
    // streaming leave the queue as it is.
    return context.body(streamed(text, guests.translationFaults.shift()), 200, {
      'content-type': 'text/event-stream; charset=utf-8',
      'cache-control': 'no-cache',
    });
  },
);
