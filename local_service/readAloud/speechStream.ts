/*
 * Turns a text into a stream of server-sent events: metadata, the tone in base64 pieces, then
 * "done". `eventsFor` produces them one by one and bends the sequence to the given fault;
 * `inTwoPieces` is put in between only when events shall arrive cut. `speechStream` wraps the
 * result in a web stream that asks for the next piece when its reader wants one.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { z } from 'zod';
import { toneFor, toneRate } from './tone.ts';

/** What happens to one text in place of its speech. */
export const speechFault = z.discriminatedUnion('type', [
  z.strictObject({ type: z.literal('refuse'), status: z.int().min(400).max(599) }),
  z.strictObject({ type: z.literal('say_nothing'), forMs: z.int().positive() }),
  /** The speech comes, but later: the next text may be ready before it. */
  z.strictObject({ type: z.literal('late'), forMs: z.int().positive() }),
  /** After half of the sound, the answer just ends. */
  z.strictObject({ type: z.literal('stop_early') }),
  z.strictObject({ type: z.literal('error'), message: z.string().optional() }),
  /** Every event is cut in the middle, one of them inside a character. */
  z.strictObject({ type: z.literal('cut_events') }),
]);

export type SpeechFault = z.infer<typeof speechFault>;

/**
 * A tenth of a second: 24,000 / 10 = 2,400 samples.
 */
const pieceSamples = toneRate / 10;

/**
 * The blank line ends an event. JSON escapes line breaks, so the data stays on its single line
 * whatever the text holds.
 */
const event = (name: string, data: object) =>
  Buffer.from(`event: ${name}\ndata: ${JSON.stringify(data)}\n\n`);

function soundEvents(text: string, speed: number): Buffer[] {
  const samples = toneFor(text, speed);
  // Rounded up so that the rest is sent too: the shortest tone, 6,000 samples, gives pieces of
  // 2,400, 2,400 and 1,200.
  const count = Math.ceil(samples.length / pieceSamples);
  return Array.from({ length: count }, (_, piece) => {
    // `slice` copies, so `buffer` holds this piece alone. With `subarray` it would be the whole
    // sound each time.
    const { buffer } = samples.slice(piece * pieceSamples, (piece + 1) * pieceSamples);
    return event('audio', { audio: Buffer.from(buffer).toString('base64') });
  });
}

async function* eventsFor(
  text: string,
  speed: number,
  fault: SpeechFault | undefined,
): AsyncGenerator<Buffer, void, undefined> {
  if (fault?.type === 'say_nothing' || fault?.type === 'late') await sleep(fault.forMs);
  // After the wait the stream simply ends, without a single event; "late" goes on to speak as
  // usual.
  if (fault?.type === 'say_nothing') return;
  if (fault?.type === 'error') {
    yield event('error', { message: fault.message });
    return;
  }
  const sounds = soundEvents(text, speed);
  // The bracket 「 takes three bytes in UTF-8 and gives `inTwoPieces` a character to cut through.
  yield event('metadata', { sample_rate: toneRate, channels: 1, text: `「${text}」` });
  // `slice` drops the fraction: of three pieces, 3 / 2 = 1.5 lets one through. No "done" follows.
  yield* fault?.type === 'stop_early' ? sounds.slice(0, sounds.length / 2) : sounds;
  if (fault?.type !== 'stop_early') yield event('done', {});
}

async function* inTwoPieces(
  events: AsyncIterable<Buffer>,
): AsyncGenerator<Buffer, void, undefined> {
  for await (const whole of events) {
    const character = whole.indexOf('「');
    // The index counts bytes, so one past it falls after the first of the bracket's three bytes.
    // Events without a bracket are cut at half their length.
    const cut = character < 0 ? Math.floor(whole.length / 2) : character + 1;
    yield whole.subarray(0, cut);
    await sleep(5);
    yield whole.subarray(cut);
  }
}

/** The speech for a text, as it is streamed. */
export function speechStream(
  text: string,
  { speed, fault }: { speed: number; fault: SpeechFault | undefined },
): ReadableStream<Uint8Array> {
  const events = eventsFor(text, speed, fault);
  const pieces = fault?.type === 'cut_events' ? inTwoPieces(events) : events;
  return new ReadableStream({
    async pull(controller) {
      // The copy gives the reader a plain array with memory of its own, apart from any pool a
      // small `Buffer` may share.
      const { done, value } = await pieces.next();
      if (done) controller.close();
      else controller.enqueue(new Uint8Array(value));
    },
    async cancel() {
      // Ends the generator when the reader leaves, so no further events are made for it.
      await pieces.return(undefined);
    },
  });
}
