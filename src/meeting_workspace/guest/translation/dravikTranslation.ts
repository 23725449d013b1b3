import { type Clock, systemClock } from '../../../foundation/clock';
import { isRecord } from '../../../foundation/isRecord';
import { readEventStream } from '../../../meeting_capture/eventStream';
import type { DravikAccess } from './shareTranslationConfig';

type TranslationRequest = {
  access: DravikAccess;
  text: string;
  /** Base code of the language to translate into. */
  target: string;
};

function post(
  { access, text, target }: TranslationRequest,
  { stream, signal }: { stream: boolean; signal: AbortSignal },
): Promise<Response> {
  const { apiUrl, apiKey, context } = access;
  const path = '/v1/translate';
  return fetch(apiUrl.endsWith(path) ? apiUrl : `${apiUrl}${path}`, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/json; charset=utf-8',
      Authorization: `Bearer ${apiKey}`,
    },
    body: JSON.stringify({
      text,
      source_lang: 'auto',
      target_lang: target,
      ...(context && { context }),
      max_new_tokens: 4096,
      temperature: 0,
      stream,
    }),
    signal,
  });
}

const statusFailure = ({ status }: Response) => `DRAVIK translate failed (${status}).`;

const wholeTextMs = 120_000;

/** Translates a text in one answer, which takes its time for a long one. */
export async function requestDravikTranslation(request: TranslationRequest): Promise<string> {
  const signal = AbortSignal.timeout(wholeTextMs);
  const answer = await post(request, { stream: false, signal });
  const body: unknown = await answer.json().catch(() => ({}));
  const { text, error } = isRecord(body) ? body : {};
  if (!answer.ok) {
    const reason = isRecord(error) ? error.message : error;
    throw new Error(typeof reason === 'string' && reason ? reason : statusFailure(answer));
  }
  if (typeof text !== 'string') throw new Error('DRAVIK translation response has no text.');
  return text;
}

const longestSilenceMs = 30_000;

type StreamOptions = {
  /** Aborting it cancels the translation. */
  request: AbortController;
  /** Gets the whole text so far with every piece. */
  onText: (text: string) => void;
  clock?: Clock;
};

/**
 * Translates a text and hands it over while it is being written. A service that falls silent is given
 * up: a browser keeps few connections to one address, and those that hang would block all later texts.
 */
export async function streamDravikTranslation(
  translation: TranslationRequest,
  { request, onText, clock = systemClock }: StreamOptions,
): Promise<string> {
  const giveUp = () => request.abort(new Error('DRAVIK translation stalled.'));
  let stopTimer = clock.after(longestSilenceMs, giveUp);
  const hearSomething = () => {
    stopTimer();
    stopTimer = clock.after(longestSilenceMs, giveUp);
  };
  try {
    const answer = await post(translation, { stream: true, signal: request.signal });
    hearSomething();
    if (!answer.ok) {
      answer.body?.cancel().catch(() => {});
      throw new Error(statusFailure(answer));
    }
    return await readDravikTranslationStream(answer.body, (text) => {
      hearSomething();
      onText(text);
    });
  } finally {
    stopTimer();
  }
}

export async function readDravikTranslationStream(
  body: ReadableStream<Uint8Array> | null,
  onText: (text: string) => void,
): Promise<string> {
  if (!body) throw new Error('DRAVIK response has no stream body.');
  let whole = '';
  for await (const { data } of readEventStream(body)) {
    const { text, done } = isRecord(data) ? data : {};
    if (done === true) return whole;
    if (typeof text !== 'string') continue;
    if (text.trimStart().startsWith('[ERROR]')) throw new Error(text.trim());
    whole += text;
    onText(whole);
  }
  throw new Error('DRAVIK translation stream ended before completion.');
}
