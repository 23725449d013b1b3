import { type Clock, systemClock } from '../../foundation/clock';
import { isRecord } from '../../foundation/isRecord';
import type {
  LiveSessionEvent,
  LiveSessionPlugin,
  LiveSessionStartOptions,
  NativeTtsState,
} from '../../foundation/phone/liveSessionPlugin';
import { ignoreFailure } from '../../foundation/phone/plugins';
import { readServerMessage, type ServerMessage } from '../serverMessage';
import { PhoneEventLog } from './PhoneEventLog';

type StateRecord = Readonly<Record<string, unknown>>;

/** `atMs`: when it happened, which may be long ago. */
export type LiveSessionHandlers = {
  onReady: (message: ServerMessage, atMs: number) => void;
  onMessage: (message: ServerMessage) => void;
  onDisconnected: (record: StateRecord, atMs: number) => void;
  onReconnectFailed: (record: StateRecord, atMs: number) => void;
  onReconnected: (atMs: number) => void;
  onExpired: (atMs: number) => void;
  onFailed: (record: StateRecord, atMs: number) => void;
  onAudioError: (record: StateRecord, atMs: number) => void;
  onLevel: (amplitude: number) => void;
  onFinished: (outcome: string) => void;
  onMicSilenced?: (isSilenced: boolean, atMs: number) => void;
  onPausedChanged?: (isPaused: boolean, atMs: number) => void;
  onTtsState?: (state: Partial<NativeTtsState>) => void;
  onOverflow?: () => void;
};

function readStateRecord(text: string): StateRecord | null {
  try {
    const record: unknown = JSON.parse(text);
    return isRecord(record) ? record : null;
  } catch {
    return null;
  }
}

function applyState(handlers: LiveSessionHandlers, record: StateRecord, atMs: number): void {
  switch (record.state) {
    case 'disconnected':
      return handlers.onDisconnected(record, atMs);
    case 'reconnect_failed':
      return handlers.onReconnectFailed(record, atMs);
    case 'reconnected':
      return handlers.onReconnected(atMs);
    case 'expired':
      return handlers.onExpired(atMs);
    case 'failed':
      return handlers.onFailed(record, atMs);
    case 'audio_error':
      return handlers.onAudioError(record, atMs);
    case 'mic_silenced':
      return handlers.onMicSilenced?.(record.silenced === true, atMs);
    case 'paused':
    case 'resumed':
      return handlers.onPausedChanged?.(record.state === 'paused', atMs);
  }
}

function applyEvent(handlers: LiveSessionHandlers, { kind, data, at }: LiveSessionEvent): void {
  if (kind === 'state') {
    const record = readStateRecord(data);
    if (record) applyState(handlers, record, at);
    return;
  }
  const message = readServerMessage(data);
  if (message?.type === 'ready') handlers.onReady(message, at);
  else if (message) handlers.onMessage(message);
}

/**
 * The page's end of the phone's own live session. Between `start` and `detach` it hears all of it.
 */
export function createLiveSessionBridge(
  plugin: LiveSessionPlugin,
  handlers: LiveSessionHandlers,
  { clock = systemClock, ackAfterMs = 1000 }: { clock?: Clock; ackAfterMs?: number } = {},
) {
  let listeners: Promise<{ remove: () => Promise<void> }>[] = [];
  const log = new PhoneEventLog({
    plugin,
    clock,
    ackAfterMs,
    apply: (event) => applyEvent(handlers, event),
    onOverflow: () => handlers.onOverflow?.(),
  });
  const isActive = () => listeners.length > 0;

  async function attach() {
    listeners = [
      plugin.addListener('event', (event) => log.hear(event)),
      plugin.addListener('level', ({ value }) => isActive() && handlers.onLevel(value)),
      plugin.addListener('finished', ({ outcome }) => {
        // What was logged before the end comes first.
        void log.inTurn(async () => {
          if (isActive()) handlers.onFinished(outcome);
        });
      }),
      plugin.addListener('tts', (state) => isActive() && handlers.onTtsState?.(state)),
    ];
    await Promise.all(listeners);
  }

  function removeListeners() {
    for (const listener of listeners.splice(0))
      listener.then((handle) => handle.remove()).catch(ignoreFailure);
  }

  const readTtsState = async () => {
    const state = await plugin.getTtsState();
    if (isActive() && typeof state?.playing === 'boolean') handlers.onTtsState?.(state);
  };
  /** Completes when the page knows all that has happened. */
  const sync = async () => {
    void log.inTurn(() => log.drain());
    await log.inTurn(readTtsState);
  };
  const tell = (call: Promise<unknown>) => void call.catch(ignoreFailure);

  return {
    get active() {
      return isActive();
    },
    async start(options: LiveSessionStartOptions): Promise<unknown> {
      try {
        await attach();
        const answer = await plugin.start(options);
        await log.inTurn(() => log.drain());
        return answer;
      } catch (error) {
        removeListeners();
        throw error;
      }
    },
    /** For a session that has gone on without the page. */
    async attachExisting(): Promise<void> {
      await attach();
      await sync();
    },
    sync,
    getState: async (): Promise<StateRecord> => {
      const state = await plugin.getState().catch(ignoreFailure);
      return isRecord(state) ? state : {};
    },
    detach(): void {
      removeListeners();
      log.close();
    },
    pause: () => tell(plugin.pause()),
    resume: () => tell(plugin.resume()),
    stop: () => tell(plugin.stop()),
    abort: () => tell(plugin.abort()),
    send: async (json: string): Promise<boolean> => {
      const answer = await plugin.send({ json }).catch(ignoreFailure);
      return answer?.sent === true;
    },
    setAudioSourceGeneration: (generation: string) =>
      tell(plugin.setAudioSourceGeneration({ generation })),
    setInputDevice: (label: string) => tell(plugin.setInputDevice({ label })),
    setLevelsEnabled: (enabled: boolean) => tell(plugin.setLevelsEnabled({ enabled })),
    setTtsConfig: (config: object) => tell(plugin.setTtsConfig({ config })),
    setTtsPlayback: (playback: { volume: number } | { speed: number }) =>
      tell(plugin.setTtsPlayback(playback)),
    ttsPause: () => tell(plugin.ttsPause()),
    ttsResume: () => tell(plugin.ttsResume()),
    ttsStop: () => tell(plugin.ttsStop()),
  };
}

export type LiveSessionBridge = ReturnType<typeof createLiveSessionBridge>;
