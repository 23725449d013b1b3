import { expect, it } from 'vitest';
import { requestSpeech } from './requestSpeech';
import type { SpeechSound } from './speechSound';
import { speechServerTtsUrls } from './speechServerTtsUrls';

const metadata = 'event: metadata\r\ndata: {"sample_rate": 24000}\r\n\r\n';
const audioOf = (...bytes: number[]) =>
  `event: audio\ndata: {"audio": "${btoa(String.fromCharCode(...bytes))}"}\n\n`;
const sound = audioOf(0x00, 0x80, 0xff, 0x7f, 0x01);
const samples = [-1, Math.fround(32_767 / 32_768)];

it.each([
  ['up to "done"', `${metadata}${sound}event: done\ndata: {}\n\n${sound}`, [samples], null],
  ['with an unfinished last event', `${metadata}${sound}event:done\ndata:{}`, [samples], null],
  ['without its end', metadata + sound, [samples], 'TTS stream ended before the done event.'],
  ['with an error', 'event: error\ndata: {}\n\n', [], 'TTS generation failed.'],
  ['without a rate', `${sound}event: done\ndata: {}\n\n`, [], null],
  ['less than a sample', `${metadata}${audioOf(1)}event: done\ndata: {}\n\n`, [], null],
])('hears an answer %s', async (_name, answer, expected, failure) => {
  const sounds: SpeechSound[] = [];
  const outcome = requestSpeech(
    {
      url: 'https://voice.example',
      body: {},
      failure: 'TTS request failed',
      signal: new AbortController().signal,
      onSound: (heard) => sounds.push(heard),
    },
    { send: () => Promise.resolve(new Response(answer)) },
  );
  const reason = await outcome.then(
    () => null,
    (error: Error) => error.message,
  );
  expect(reason).toBe(failure);
  expect(sounds.map(({ channels }) => Array.from(channels[0]!))).toEqual(expected);
});

it.each([
  [
    'wss://speech.example/',
    'https://app.example',
    false,
    ['https://speech.example', 'https://app.example:8002'],
  ],
  ['', 'http://localhost:5173', false, ['http://localhost:8002']],
  [
    '/',
    'http://127.0.0.1:5173',
    false,
    ['http://127.0.0.1:5173', 'http://127.0.0.1:8002', 'http://localhost:8002'],
  ],
  ['wss://speech.example', 'https://localhost', true, ['https://speech.example']],
])('finds the voices of "%s" from %s', (server, page, isPhone, addresses) => {
  expect(speechServerTtsUrls('/voices', { server, page: new URL(page), isPhone })).toEqual(
    addresses.map((address) => `${address}/voices`),
  );
});
