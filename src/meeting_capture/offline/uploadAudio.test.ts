/*
 * Checks that a configured server's `wss` address becomes `https`, and that without one only the
 * localhost page gets a local address.
 */
import { expect, it } from 'vitest';
import { speechServerUploadUrls } from './uploadAudio';

it.each([
  ['wss://speech.example/', 'https://app.example', ['https://speech.example/x']],
  ['', 'http://localhost:5173', ['http://127.0.0.1:8002/x']],
  ['', 'https://app.example', []],
])('sends files for the server "%s" from %s', (server, page, expected) => {
  expect(speechServerUploadUrls('/x', { server, page })).toEqual(expected);
});
