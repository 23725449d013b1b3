/*
 * Runs an HTTP server on the loopback address, noting each request and answering it through a
 * function that a test may replace. Calling fakeBackend registers the Vitest hooks that start and
 * stop the server and put fresh globals around each test, so the call belongs outside the tests
 * themselves. They all share the object that it returns.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, vi } from 'vitest';

export type SeenRequest = {
  method: string;
  path: string;
  authorization: string | undefined;
  contentType: string | undefined;
  body: string;
};

/** An answer, or "drop" to break the connection without one. */
type Reply = { status: number; json?: unknown; html?: string } | 'drop';

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  // Joined before decoding, so a character split between two chunks stays whole.
  return Buffer.concat(chunks).toString('utf8');
}

function send(response: ServerResponse, reply: Reply) {
  if (reply === 'drop') return response.destroy();
  const type = reply.html === undefined ? 'application/json' : 'text/html; charset=utf-8';
  response.writeHead(reply.status, { 'content-type': type });
  return response.end(reply.html ?? JSON.stringify(reply.json ?? {}));
}

function fakeStorage() {
  const stored = new Map<string, string>();
  return {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
    clear: () => stored.clear(),
  };
}

/**
 * A backend on a real port that answers as each test wants, with the browser's storage and events
 * around the code under test. Load that code with `import()` inside the test: it reads its address
 * when it is loaded.
 */
export function fakeBackend() {
  const backend = {
    address: '',
    seen: [] as SeenRequest[],
    // A reply that a test assigns holds until the next assignment, also across tests.
    reply: (_request: SeenRequest): Reply | Promise<Reply> => ({ status: 404 }),
  };
  const server = createServer((request, response) => {
    void (async () => {
      const seen = {
        method: request.method ?? '',
        path: request.url ?? '',
        authorization: request.headers.authorization,
        contentType: request.headers['content-type'],
        body: await readBody(request),
      };
      // Noted before the reply is awaited, so a dropped or slow request is seen too.
      backend.seen.push(seen);
      send(response, await backend.reply(seen));
    })();
  });

  beforeAll(async () => {
    // Port 0 lets the system choose a free port, which is known only once the server listens.
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
    backend.address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  });
  beforeEach(() => {
    vi.resetModules();
    vi.stubEnv('VITE_API_BASE_URL', backend.address);
    vi.stubGlobal('window', new EventTarget());
    vi.stubGlobal('localStorage', fakeStorage());
    vi.stubGlobal('sessionStorage', fakeStorage());
    // Emptied in place, so a reference to the array stays valid.
    backend.seen.length = 0;
    // Vitest runs a function returned from beforeEach after the test.
    return () => {
      vi.unstubAllGlobals();
      vi.unstubAllEnvs();
    };
  });
  afterAll(() => server.close());
  return backend;
}
