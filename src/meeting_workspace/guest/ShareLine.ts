import type { Clock } from '../../foundation/clock';
import type { LiveConnection } from '../../meeting_capture/LiveConnection';
import { openConnection } from '../../meeting_capture/openConnection';
import type { ServerMessage } from '../../meeting_capture/serverMessage';

const retryAfterMs = 1500;

export type ShareLineServices = {
  clock: Clock;
  openSocket: (url: string) => WebSocket;
  /** Addresses at which the speech server may be, to be tried in order. */
  servers: () => readonly string[];
};

export type ShareLineListener = {
  onOpen: () => void;
  onMessage: (message: ServerMessage) => void;
  /** The line is lost, or could not be made. It is tried again without the listener's help. */
  onLost: (loss: { hasOpened: boolean }) => void;
};

/** A guest's line to the speech server: comes back as often as it drops, until it is closed. */
export class ShareLine {
  readonly #path: string;
  readonly #listener: ShareLineListener;
  readonly #services: ShareLineServices;
  readonly #ended = new AbortController();
  #connection: LiveConnection | null = null;
  #stopWaiting = () => {};

  constructor(path: string, listener: ShareLineListener, services: ShareLineServices) {
    this.#path = path;
    this.#listener = listener;
    this.#services = services;
    void this.#connect();
  }

  async #connect() {
    const { clock, openSocket, servers } = this.#services;
    const { signal } = this.#ended;
    const urls = servers().map((server) => server + this.#path);
    const connection = await openConnection({ urls, openSocket, clock, signal });
    if (signal.aborted) return connection?.close();
    if (!connection) return this.#lose();
    this.#connection = connection;
    this.#listener.onOpen();
    connection.listen({
      onMessage: (message) => this.#tell(message),
      onClose: () => this.#lose(),
    });
  }

  /** Throws a listener's error outside: one broken message must not cost the next ones. */
  #tell(message: ServerMessage) {
    try {
      this.#listener.onMessage(message);
    } catch (error) {
      queueMicrotask(() => {
        throw error;
      });
    }
  }

  #lose() {
    const hasOpened = this.#connection !== null;
    this.#connection?.close();
    this.#connection = null;
    this.#stopWaiting = this.#services.clock.after(retryAfterMs, () => void this.#connect());
    this.#listener.onLost({ hasOpened });
  }

  send(message: { type: string; [field: string]: unknown }): void {
    this.#connection?.send(message);
  }

  /** Closes the line with a reason for the server, and tries again. */
  leave(code: number, reason: string): void {
    this.#connection?.socket.close(code, reason);
    this.#lose();
  }

  close(): void {
    this.#ended.abort();
    this.#stopWaiting();
    this.#connection?.close();
    this.#connection = null;
  }
}
