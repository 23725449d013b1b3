import type { Clock } from '../../foundation/clock';
import type { CaptureTrace } from '../diagnostics/captureTrace';
import { redactTokens } from '../diagnostics/redactTokens';
import {
  isRecordingErrorText,
  type ServerMessage,
  serverErrorText,
  serverSentence,
} from '../serverMessage';
import { LiveConnection } from '../LiveConnection';
import { serverOf } from './liveSessionUrls';
import { traceSteps } from './traceSteps';

const readyWithinMs = 10_000;

/**
 * The server could not be reached, or refused the user. The text may be shown: tokens, which
 * addresses, browsers and servers like to repeat, are taken out.
 */
export class ConnectionFailure extends Error {
  override readonly name = 'ConnectionFailure';
  /** The code with which the server closed the line in place of an answer, if it did. */
  readonly closeCode: number | null;

  constructor(text: string, closeCode: number | null = null) {
    super(redactTokens(text, '…'));
    this.closeCode = closeCode;
  }
}

type Handshake = {
  clock: Clock;
  signal: AbortSignal;
  trace: CaptureTrace;
  /** Told of the provider's troubles, which may begin before the meeting is ready. */
  onProviderMessage: (message: ServerMessage) => void;
};

export const closeCodes = { badToken: 4001, noAccess: 4003 };

const closeTexts: Record<number, string> = {
  [closeCodes.badToken]: 'Authentication failed — token expired, please refresh the page.',
  [closeCodes.noAccess]: 'Project not found or access denied.',
};

export const closeText = ({ code, reason }: { code: number; reason: string }): string =>
  closeTexts[code] ??
  `WebSocket closed before handshake (code ${code}${reason && `: ${reason}`}). Cloudflare tunnel may not be running.`;

/** Waits until the server says "ready"; what follows it waits for the connection's next listener. */
export function awaitLiveReady(
  connection: LiveConnection,
  url: string,
  { clock, signal, trace, onProviderMessage }: Handshake,
): Promise<ServerMessage> {
  return new Promise((resolve, reject) => {
    const settle = (outcome: () => void) => {
      connection.listen(null);
      stopWaiting();
      signal.removeEventListener('abort', onAbort);
      outcome();
    };
    const fail = (text: string, closeCode?: number) =>
      settle(() => reject(new ConnectionFailure(text, closeCode)));
    const onAbort = () => fail('The connection was given up.');
    const stopWaiting = clock.after(readyWithinMs, () =>
      fail(`WebSocket connection timed out. Backend URL: ${url}`),
    );
    signal.addEventListener('abort', onAbort);

    connection.listen({
      onOpen: () => trace.step(traceSteps.socketOpen),
      onError: () =>
        fail(
          `ASR model server is not reachable at ${serverOf(url)}. Start the model server and make sure it allows WebSocket upgrades.`,
        ),
      onClose: (close) => fail(closeText(close), close.code),
      onMessage: (message) => {
        if (message.type === 'provider_reconnecting') {
          trace.step(traceSteps.providerReconnecting(Number(message.attempt) || 1));
          onProviderMessage(message);
        } else if (message.type === 'provider_reconnected') {
          trace.step(traceSteps.providerReconnected);
          onProviderMessage(message);
        } else if (message.type === 'ready') {
          settle(() => resolve(message));
        } else if (message.type === 'error') {
          fail(serverErrorText(message.error_code) ?? serverSentence(message.message));
        }
      },
    });
  });
}

type Attempt = Handshake & {
  urls: readonly string[];
  openSocket: (url: string) => WebSocket;
  steps: { connecting: (server: string) => string; failed: string };
  /**
   * Called when an address was given up: what its server said of the speech provider no longer
   * holds.
   */
  onFailed: (line: LiveConnection | null) => void;
};

/** Opens the first address that completes the handshake; fails with what the last one said. */
export async function connect(
  attempt: Attempt,
): Promise<{ connection: LiveConnection; ready: ServerMessage }> {
  const { urls, openSocket, steps, signal, trace, onFailed } = attempt;
  let lastFailure: unknown = null;
  for (const url of urls) {
    if (signal.aborted) break;
    trace.step(steps.connecting(serverOf(url)));
    let connection: LiveConnection | null = null;
    try {
      connection = new LiveConnection(openSocket(url));
      return { connection, ready: await awaitLiveReady(connection, url, attempt) };
    } catch (error) {
      trace.step(steps.failed, error);
      connection?.close();
      onFailed(connection);
      lastFailure = error;
    }
  }
  throw lastFailure ?? new ConnectionFailure('WebSocket connection failed.');
}

/** What the user reads when no address worked. A bare code is turned into a sentence by the screen. */
export function startFailure(error: unknown, urls: readonly string[]): ConnectionFailure {
  const text = (error instanceof Error && error.message) || 'WebSocket connection failed.';
  const tried = isRecordingErrorText(text) ? '' : ` Tried: ${urls.join(', ')}`;
  return new ConnectionFailure(text + tried);
}
