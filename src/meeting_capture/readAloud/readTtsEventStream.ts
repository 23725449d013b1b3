import { isRecord } from '../../foundation/isRecord';
import { readEventStream } from '../eventStream';

type Fields = Record<string, unknown>;

type TtsEventHandlers = {
  onMetadata?: (data: Fields) => void;
  onAudio?: (data: Fields) => void;
  onDone?: (data: Fields) => void;
};

/** Reads the answer of the read-aloud service while it arrives; completes with its "done". */
export async function readTtsEventStream(
  body: ReadableStream<Uint8Array> | null | undefined,
  { onMetadata, onAudio, onDone }: TtsEventHandlers,
): Promise<void> {
  if (!body) throw new Error('TTS response has no stream body.');
  for await (const { name, data } of readEventStream(body)) {
    const fields = isRecord(data) ? data : {};
    if (name === 'metadata') onMetadata?.(fields);
    if (name === 'audio') onAudio?.(fields);
    if (name === 'error') {
      const { message } = fields;
      throw new Error(typeof message === 'string' && message ? message : 'TTS generation failed.');
    }
    if (name === 'done') return onDone?.(fields);
  }
  throw new Error('TTS stream ended before the done event.');
}
