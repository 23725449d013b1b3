import { type Clock, systemClock } from '../../foundation/clock';
import { readTtsEventStream } from './readTtsEventStream';
import { decodeSpeech, type SpeechSound } from './speechSound';

export type SpeechRequest = {
  url: string;
  apiKey?: string;
  body: object;
  /** The text of the error when the server refuses; its status is added. */
  failure: string;
  signal: AbortSignal;
  onSound: (sound: SpeechSound) => void;
};

/** The service has sent nothing for too long. */
export class SpeechStalled extends Error {}

const longestSilenceMs = 10_000;

/** Asks for speech and hands it over piece by piece. Gives up when nothing comes for a while. */
export async function requestSpeech(
  { url, apiKey, body, failure, signal, onSound }: SpeechRequest,
  { clock = systemClock, send = fetch }: { clock?: Clock; send?: typeof fetch } = {},
): Promise<void> {
  const request = new AbortController();
  const cancel = () => request.abort(signal.reason);
  signal.addEventListener('abort', cancel);
  if (signal.aborted) cancel();

  let isStalled = false;
  const stall = () => {
    isStalled = true;
    request.abort();
  };
  let stopTimer = clock.after(longestSilenceMs, stall);
  const hearSomething = () => {
    stopTimer();
    stopTimer = clock.after(longestSilenceMs, stall);
  };

  try {
    const answer = await send(url, {
      method: 'POST',
      headers: {
        ...(apiKey && { Authorization: `Bearer ${apiKey}` }),
        'Content-Type': 'application/json; charset=utf-8',
      },
      body: JSON.stringify(body),
      signal: request.signal,
    });
    hearSomething();
    if (!answer.ok) {
      answer.body?.cancel().catch(() => {});
      throw new Error(`${failure} (${answer.status}).`);
    }
    const format = { sampleRate: 0, channelCount: 1 };
    await readTtsEventStream(answer.body, {
      onMetadata: ({ sample_rate: sampleRate, channels }) => {
        hearSomething();
        format.sampleRate = Number(sampleRate) || 0;
        format.channelCount = Number(channels ?? 1);
      },
      onAudio: ({ audio }) => {
        hearSomething();
        const isPlayable = typeof audio === 'string' && format.sampleRate > 0;
        const sound = isPlayable ? decodeSpeech(audio, format) : null;
        if (sound && !signal.aborted) onSound(sound);
      },
    });
  } catch (error) {
    throw isStalled ? new SpeechStalled('No answer from the service.', { cause: error }) : error;
  } finally {
    stopTimer();
    signal.removeEventListener('abort', cancel);
  }
}
