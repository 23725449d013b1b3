/*
 * Feeds readEventStream from a byte stream cut into pieces of a chosen length, to show that the
 * cuts don't change the events and that the source is cancelled when reading ends early.
 */
import { expect, it, vi } from 'vitest';
import { readEventStream, type StreamedEvent } from './eventStream';

/** An answer that arrives in pieces of `pieceLength` bytes. */
function answer(text: string, pieceLength = Infinity) {
  const bytes = new TextEncoder().encode(text);
  const cancel = vi.fn<() => void>();
  let sent = 0;
  const body = new ReadableStream<Uint8Array>({
    pull(controller) {
      if (sent >= bytes.length) return controller.close();
      // The start is read before `sent` grows, so pieces of 9 give slice(0, 9), then slice(9, 18).
      // With Infinity the first piece holds everything.
      controller.enqueue(bytes.slice(sent, (sent += pieceLength)));
    },
    cancel,
  });
  return { body, cancel };
}

async function readAll(body: ReadableStream<Uint8Array>) {
  const events: StreamedEvent[] = [];
  for await (const event of readEventStream(body)) events.push(event);
  return events;
}

/**
 * Neither the comment line nor the event with empty data yields anything. The last event lacks its
 * closing blank line and must still arrive.
 */
const lines = [
  'event: metadata',
  'data:  {"sample_rate":',
  'data: 24000}',
  '',
  ': a sign of life',
  '',
  'event: empty',
  'data:',
  '',
  'data: {"text":"こんにちは"}',
  '',
  'event:done ',
  'data: {}',
];

it.each([
  ['whole', '\n', Infinity],
  ['byte by byte', '\n', 1],
  ['byte by byte with CRLF', '\r\n', 1],
])('reads the same events, %s', async (_name, lineEnd, pieceLength) => {
  const { body } = answer(lines.join(lineEnd), pieceLength);
  expect(await readAll(body)).toEqual([
    { name: 'metadata', data: { sample_rate: 24_000 } },
    { name: 'message', data: { text: 'こんにちは' } },
    { name: 'done', data: {} },
  ]);
});

it('cancels the answer when its reader has heard enough, or when it is damaged', async () => {
  // "data: 1" and its two line ends are exactly 9 bytes, so the second event is still unread at
  // the break.
  const left = answer('data: 1\n\ndata: 2\n\n', 9);
  for await (const { data } of readEventStream(left.body)) {
    expect(data).toBe(1);
    break;
  }
  const damaged = answer('data: {"te\n\ndata: 2\n\n', 12);
  await expect(readAll(damaged.body)).rejects.toThrow(SyntaxError);
  expect([left, damaged].map(({ cancel }) => cancel.mock.calls.length)).toEqual([1, 1]);
});
