import type { WebSocket } from 'ws';
import type { LineEntry, SpeechDesk } from './SpeechDesk.ts';

export type ServerMessage = { type: string; [field: string]: unknown };

type LineEndOptions = {
  socket: WebSocket;
  connection: number;
  desk: SpeechDesk;
  reportBreach: (reason: string) => void;
  /** With which codes the client may close, besides closing without one. */
  closesOfClient?: readonly number[];
};

/** A page that goes away, a client that closes without a code, a line that broke. */
const plainCloses = [1001, 1005, 1006];

/** The server's end of one websocket: says, keeps time, and can fall silent or break. */
export class LineEnd {
  readonly #options: LineEndOptions;
  readonly #timers = new Set<NodeJS.Timeout>();
  #isSilent = false;
  #isDead = false;
  #hasClosed = false;

  constructor(options: LineEndOptions) {
    this.#options = options;
    options.socket.on('close', (code) => {
      for (const timer of this.#timers) clearInterval(timer);
      this.note({ from: this.#hasClosed ? 'server' : 'client', event: `closed ${code}` });
      if (!this.#hasClosed && ![...plainCloses, ...(options.closesOfClient ?? [])].includes(code))
        options.reportBreach(`Closed with code ${code}`);
    });
  }

  get isOpen() {
    return this.#options.socket.readyState === 1;
  }

  say(message: ServerMessage) {
    this.sayText(JSON.stringify(message));
    // Whole transcripts would fill the journal.
    const { segments, ...brief } = message;
    const count = Array.isArray(segments) && { segments: segments.length };
    this.note({ from: 'server', message: { ...brief, ...count, type: message.type } });
  }

  sayText(text: string) {
    if (this.isOpen && !this.#isSilent) this.#options.socket.send(text);
  }

  /** The line stays open, but nothing more is said on it. */
  fallSilent() {
    this.#isSilent = true;
  }

  /** Nothing arrives on either side any more, and nobody is told. */
  die() {
    this.#isSilent = true;
    this.#isDead = true;
    this.#options.socket.removeAllListeners('message');
  }

  /** Gone without a word: the client has to find out by itself. */
  cut() {
    this.#hasClosed = true;
    this.#options.socket.terminate();
  }

  close(code: number) {
    if (this.#isDead) return;
    this.#hasClosed = true;
    this.#options.socket.close(code);
  }

  note(entry: Omit<LineEntry, 'at' | 'connection'>) {
    this.#options.desk.write({ ...entry, connection: this.#options.connection });
  }

  /** Ends with the line. */
  after(delayMs: number, run: () => void) {
    this.#timers.add(setTimeout(run, delayMs));
  }

  repeat(times: number, everyMs: number, run: () => void) {
    let timesLeft = times;
    const timer = setInterval(() => {
      run();
      timesLeft -= 1;
      if (timesLeft === 0) clearInterval(timer);
    }, everyMs);
    this.#timers.add(timer);
  }
}
