import { createParser, type EventSourceMessage } from 'eventsource-parser';

export type StreamedEvent = {
  /** "message" when the stream gives none. */
  name: string;
  /** The event's JSON, which each reader checks. */
  data: unknown;
};

/**
 * Reads an answer of the type "text/event-stream" while it arrives. Leaving the loop, for whatever
 * reason, cancels the rest of the answer. Fails on data that is no JSON.
 */
export async function* readEventStream(
  body: ReadableStream<Uint8Array>,
): AsyncGenerator<StreamedEvent, void, undefined> {
  const arrived: EventSourceMessage[] = [];
  const parser = createParser({ onEvent: (event) => void arrived.push(event) });
  const decoder = new TextDecoder();
  const reader = body.getReader();
  try {
    for (let isOver = false; !isOver;) {
      // Each piece follows the one before.
      const { done, value } = await reader.read();
      isOver = done;
      // The last event may lack the blank line that completes it.
      parser.feed(done ? `${decoder.decode()}\n\n` : decoder.decode(value, { stream: true }));
      for (const { event: name = 'message', data } of arrived.splice(0)) {
        if (data.trim()) yield { name: name.trim(), data: JSON.parse(data) };
      }
    }
  } finally {
    reader.cancel().catch(() => {});
  }
}
