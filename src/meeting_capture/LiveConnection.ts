import type { Clock } from '../foundation/clock';
import { readServerMessage, type ServerMessage } from './serverMessage';
import type { SilenceWatch } from './SilenceWatch';

export const pingEveryMs = 15_000;
export const renewTokenEveryMs = 10 * 60_000;

/** A JSON message to the speech server. */
export type ClientMessage = { type: string; [field: string]: unknown };

type ConnectionListener = {
  onOpen?: () => void;
  onMessage: (message: ServerMessage) => void;
  onClose: (close: { code: number; reason: string; wasClean: boolean }) => void;
  onError?: () => void;
};

type KeepAliveOptions = {
  clock: Clock;
  refreshToken: () => Promise<string | null>;
};

/**
 * One websocket to the speech server. Messages wait, in order, while nobody listens: the first
 * sentences may arrive together with "ready".
 */
export class LiveConnection {
  readonly socket: WebSocket;
  #listener: ConnectionListener | null = null;
  readonly #backlog: ((listener: ConnectionListener) => void)[] = [];
  readonly #releases: (() => void)[] = [];
  hasOpened = false;
  /** Completes when the server has confirmed the close; never when the line broke. */
  readonly closed: Promise<void>;
  #confirmClosed = () => {};
  #silence: SilenceWatch | null = null;
  #frames = 0;
  #bytes = 0;

  constructor(socket: WebSocket) {
    this.socket = socket;
    this.closed = new Promise((resolve) => (this.#confirmClosed = resolve));
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => {
      this.hasOpened = true;
      this.#tell((listener) => listener.onOpen?.());
    };
    socket.onmessage = ({ data }) => {
      const message = readServerMessage(data);
      this.#silence?.hear({ isAnswer: message?.type === 'pong' });
      if (message) this.#tell((listener) => listener.onMessage(message));
    };
    socket.onerror = () => this.#tell((listener) => listener.onError?.());
    socket.onclose = ({ code, reason, wasClean }) => {
      this.stopKeepingAlive();
      this.#silence?.end();
      if (wasClean) this.#confirmClosed();
      this.#tell((listener) => listener.onClose({ code, reason, wasClean }));
    };
  }

  get isOpen(): boolean {
    return this.socket.readyState === 1;
  }

  /** Hands everything to `listener` from now on, beginning with what has waited; null lets it wait. */
  listen(listener: ConnectionListener | null): void {
    this.#listener = listener;
    while (this.#listener && this.#backlog.length > 0) this.#backlog.shift()!(this.#listener);
  }

  #tell(event: (listener: ConnectionListener) => void) {
    if (this.#listener && this.#backlog.length === 0) event(this.#listener);
    else this.#backlog.push(event);
  }

  send(message: ClientMessage): boolean {
    if (!this.isOpen) return false;
    this.socket.send(JSON.stringify(message));
    if (message.type === 'ping') this.#silence?.expectAnswer({ isEnd: false });
    if (message.type === 'stop') this.#silence?.expectAnswer({ isEnd: true });
    return true;
  }

  sendAudio(samples: Int16Array<ArrayBuffer>): boolean {
    if (!this.isOpen) return false;
    this.socket.send(samples);
    this.#frames += 1;
    this.#bytes += samples.byteLength;
    return true;
  }

  /**
   * Tells the server how much sound has left on this socket, so that it can notice a loss. Sends
   * nothing before the first sound.
   */
  sendAudioStats(): void {
    if (this.#frames === 0) return;
    this.send({ type: 'audio_stats', frames: this.#frames, bytes: this.#bytes });
  }

  /** Lets `silence` hear what the server owes and what arrives, until the line is closed. */
  watchSilence(silence: SilenceWatch): void {
    this.#silence = silence;
  }

  /** Keeps the line alive and its token fresh until the meeting is stopped or the line drops. */
  keepAlive({ clock, refreshToken }: KeepAliveOptions): void {
    const ping = () => {
      if (this.send({ type: 'ping' })) this.sendAudioStats();
    };
    let isEnded = false;
    const renew = async () => {
      const token = this.isOpen && (await refreshToken());
      // The meeting may have been stopped meanwhile, and "stop" must be the last message.
      if (token && !isEnded) this.send({ type: 'auth_refresh', token });
    };
    this.#releases.push(
      () => (isEnded = true),
      clock.every(pingEveryMs, ping),
      clock.every(renewTokenEveryMs, () => void renew()),
    );
  }

  /** Ends what `keepAlive` began; the line itself stays open. */
  stopKeepingAlive(): void {
    for (const release of this.#releases.splice(0)) release();
  }

  /** Gives the line up. Its listener hears nothing more, not even of the close. */
  close(...reason: [code?: number, text?: string]): void {
    this.stopKeepingAlive();
    this.#silence?.end();
    this.#listener = null;
    this.#backlog.length = 0;
    this.socket.onopen = this.socket.onmessage = this.socket.onerror = null;
    this.socket.onclose = ({ wasClean }) => wasClean && this.#confirmClosed();
    this.socket.close(...reason);
  }
}
