/*
 * Plays the speech server: one route speaks translations for holders of the key, another set lists
 * the voices and previews them without one. Both speaking routes check the body strictly, note the
 * text on the world's read-aloud desk and then go through `speak`, which takes the next planned
 * fault and streams the sound. As the text is noted first, the desk also holds those that were
 * then refused or cut off.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { bearerToken } from '../accounts.ts';
import { breach, jsonBody, noQuery, type ServiceEnv, trimmedText } from '../contract.ts';
import type { SpokenText } from './ReadAloudDesk.ts';
import { speechStream } from './speechStream.ts';
import { voices } from './voices.ts';

/** What the speech server hands out to those who may have texts read. */
export const readAloudAccess = (origin: string) => ({
  configured: true,
  base_url: `${origin}/api/read-aloud`,
  api_key: 'sample-read-aloud-key',
});

/**
 * Shared by both bodies so that a preview and a real reading accept the same texts. The language
 * must be lower case: "en" and "zh-hant" pass, "en-US" does not.
 */
const spokenText = {
  input: trimmedText,
  language: z.string().regex(/^[a-z]{2,3}(-[a-z]+)?$/),
  voice: trimmedText,
};

/**
 * Unknown fields are refused, and the literals must be sent as `true`. Speed moves in tenths: 1.2
 * survives the rounding unchanged, while 1.25 does not and is refused.
 */
const speechBody = z.strictObject({
  ...spokenText,
  normalize_text: z.literal(true),
  speed: z
    .number()
    .min(0.1)
    .max(4)
    .refine((speed) => Number(speed.toFixed(1)) === speed, 'Expected tenths'),
  stream: z.literal(true),
  cache: z.literal(true),
});

const previewBody = z.strictObject({ ...spokenText, speed: z.literal(1) });

/**
 * Faults are used up in the order they were queued, one per text, whichever of the two routes asks
 * first.
 */
function speak(context: Context<ServiceEnv>, { input, speed }: SpokenText) {
  const fault = context.var.world.readAloud.faults.shift();
  // A refusal has to come before the stream begins, since the status can't change afterwards. The
  // other faults arrive inside a 200 answer.
  if (fault?.type === 'refuse') return context.json({ detail: 'refused' }, fault.status as 503);
  return context.body(speechStream(input, { speed, fault }), 200, {
    'content-type': 'text/event-stream; charset=utf-8',
    'cache-control': 'no-cache',
  });
}

/** Speaks translations, for whoever holds the key. */
export const readAloud = new Hono<ServiceEnv>().post(
  '/v1/audio/speech',
  noQuery,
  jsonBody(speechBody),
  (context) => {
    // The origin only shapes the address, not the key, so any origin will do for the comparison.
    if (bearerToken(context) !== readAloudAccess('').api_key)
      return breach(context, 'Expected the key that "ready" hands out');
    const { input, language, voice, speed } = context.req.valid('json');
    // Keeps just the four fields a `SpokenText` has; the fixed flags of the body are dropped.
    const text = { input, language, voice, speed };
    context.var.world.readAloud.spoken.push(text);
    return speak(context, text);
  },
);

/** The speech server's own part: which voices there are, and what they sound like. */
export const voiceSamples = new Hono<ServiceEnv>()
  .use(async (context, next) => {
    // Runs ahead of both routes below, so a request that carries a bearer token is reported before
    // its body is looked at.
    if (bearerToken(context)) return breach(context, 'Expected no bearer');
    return next();
  })
  .get('/languages', noQuery, (context) => context.json({ languages: voices }))
  .post('/preview', noQuery, jsonBody(previewBody), (context) => {
    const text = context.req.valid('json');
    context.var.world.readAloud.previewed.push(text);
    return speak(context, text);
  });
