import { expect, it } from 'vitest';
import { speechServers } from './speechServers';

const localPage = 'http://localhost:5173';
const local = ['http://127.0.0.1:8002', 'http://localhost:8002'];

it.each([
  ['wss://speech.example/', 'https://app.example', ['https://speech.example'], []],
  ['http://speech.example', localPage, ['http://speech.example'], local],
  ['/', localPage, [localPage], local],
  ['', 'https://localhost.example', [], []],
])('finds the server "%s" from %s', (server, page, configured, beside) => {
  expect(speechServers('http', { server, page })).toEqual({ configured, local: beside });
});
