/*
 * Feeds server messages to hearMessage and compares the resulting transcript and effects, without
 * a socket or a session. The tables hold a name, the input and what should come of it; hearAll
 * carries the transcript from one message to the next, as a caller must. Whether a text is an echo
 * is a fixed answer here. One test calls readFinalSegments directly, because the identity of rows
 * is settled there.
 */
import { expect, it } from 'vitest';
import { readFinalSegments } from '../liveSegment';
import type { ServerMessage } from '../serverMessage';
import { emptyTranscript, hearMessage } from './hearMessage';

/**
 * Every row gets the same times, so rows made here can be told apart only by id.
 */
const final = (id: string, text: string) => ({ type: 'segment', id, text, start: 1.5, end: 2 });

function hearAll(messages: ServerMessage[], isEcho = false) {
  const effects: string[] = [];
  let transcript = emptyTranscript;
  for (const message of messages) {
    const heard = hearMessage(transcript, message, { isEcho: () => isEcho });
    transcript = heard.transcript;
    // Only the types are kept, in order; what an effect carries is not compared.
    effects.push(...heard.effects.map(({ type }) => type));
  }
  return { ...transcript, effects };
}

// Each row lists the messages, then the texts of the finals and of the partials. In the second row
// 'a' is found again at index 0, so 'Ore' replaces 'One' there and 'Two' stays behind it.
it.each<[string, ServerMessage[], string[], string[]]>([
  [
    'a final takes the place of its partial',
    [{ ...final('a', 'On'), type: 'partial_segment' }, final('a', 'One')],
    ['One'],
    [],
  ],
  [
    'a corrected final keeps its place',
    [final('a', 'One'), final('b', 'Two'), final('a', 'Ore')],
    ['Ore', 'Two'],
    [],
  ],
  [
    'another partial stays',
    [{ ...final('b', 'Tw'), type: 'partial_segment' }, final('a', 'One')],
    ['One'],
    ['Tw'],
  ],
  [
    'without ids the place in time tells',
    [
      { type: 'segment', start: 3, end: 4, text: 'x' },
      { type: 'segment', start: 3, end: 4, text: 'y' },
    ],
    ['y'],
    [],
  ],
])('%s', (_name, messages, finals, partials) => {
  const { segments, partialSegments } = hearAll(messages);
  expect(segments.map(({ text }) => text)).toEqual(finals);
  expect(partialSegments.map(({ text }) => text)).toEqual(partials);
});

it('leaves out its own read-aloud, also when the whole list comes anew', () => {
  // The final counts as an echo, so 'a' goes into echoIds and segments stays empty.
  const echo = hearAll([final('a', 'One')], true);
  const whole = { type: 'speakers_update', segments: [final('a', 'One'), final('b', 'Two')] };
  // isEcho says true here as well, yet 'b' survives: a whole list is filtered by the remembered
  // ids and not judged anew.
  const { transcript } = hearMessage(echo, whole, { isEcho: () => true });
  expect(transcript.segments.map(({ id }) => id)).toEqual(['b']);
});

it('keeps rows that did not change the same objects', () => {
  const current = readFinalSegments([final('a', 'One'), final('b', 'Two')]);
  const renamed = [final('a', 'One'), { ...final('b', 'Two'), speaker: 'Mai' }];
  const next = readFinalSegments(renamed, { current });
  expect(next[0]).toBe(current[0]);
  expect(next[1]).toMatchObject({ speaker: 'Mai', text: 'Two' });
  // With no row changed even the array is the same one, so a comparison by reference sees no
  // change.
  expect(readFinalSegments(renamed, { current: next })).toBe(next);
});

// Each row gives a message, the error it leaves and its effects. ' ERROR ' is trimmed and
// lowercased to 'error', which with a meeting id still counts as a completed end.
it.each<[string, object, string | null, string[]]>([
  [
    'an end',
    { type: 'done', status: ' ERROR ', recording_id: 'm1', error_code: '532' },
    'RECORDING_ERROR:532',
    ['completed'],
  ],
  [
    'no end without the meeting',
    { type: 'done' },
    'Recording finalization was not confirmed by the server.',
    ['stop-failed'],
  ],
  [
    'an error with its code',
    { type: 'error', error_code: 513, message: 'x' },
    'RECORDING_ERROR:513',
    ['stop-failed'],
  ],
  [
    'a warning that matters',
    { type: 'warning', message: 'Translation Unavailable at wss://x?token=abc' },
    'Translation Unavailable at wss://x?token=…',
    ['warned'],
  ],
  ['a warning that does not', { type: 'warning', message: 'slow' }, null, ['warned']],
  ['news of the room', { type: 'note_created', note: {} }, null, ['room-event']],
])('hears %s', (_name, message, error, effects) => {
  // toMatchObject ignores other fields of the transcript, but the effects array must match in
  // full, so an extra effect fails the test.
  expect(hearAll([message as ServerMessage])).toMatchObject({ error, effects });
});
