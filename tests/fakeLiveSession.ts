import type { Page } from '@playwright/test';
import type { LiveSessionEvent } from '../src/foundation/phone/liveSessionPlugin.ts';
import { openPhone } from './fakeBridge.ts';

/**
 * The app's plugin for Android, as far as the page can tell: a log that goes on while the page sleeps.
 * Runs inside pages too, so it may use nothing around it.
 */
export function createFakeLiveSession(tell: (event: string, data: unknown) => void) {
  let events: LiveSessionEvent[] = [];
  let lastSeq = 0;
  const phone = {
    isAsleep: false,
    /** The log has no room for more than the latest events. */
    room: Infinity,
    overflowed: false,
    state: {} as Record<string, unknown>,
    /** Every call but those that read, with what it was given. */
    calls: [] as [name: string, options?: unknown][],
    /** Does the work of a call; what it returns is the plugin's answer. */
    answers: {} as Record<string, ((options: never) => unknown) | undefined>,
    log(kind: string, data: object) {
      lastSeq += 1;
      const event = { seq: lastSeq, kind, data: JSON.stringify(data), at: Date.now() };
      events.push(event);
      phone.overflowed ||= events.length > phone.room;
      if (phone.overflowed) events = events.slice(-phone.room);
      if (!phone.isAsleep) tell('event', event);
    },
    async call(name: string, options?: unknown): Promise<unknown> {
      const { afterSeq = 0, seq = 0 }: { afterSeq?: number; seq?: number } = Object(options);
      if (name === 'getState') return phone.state;
      if (name === 'getTtsState') return {};
      if (name === 'drain') {
        const { overflowed } = phone;
        phone.overflowed = false;
        return { events: events.filter((event) => event.seq > afterSeq), overflowed };
      }
      if (name === 'ack') {
        events = events.filter((event) => event.seq > seq);
        return undefined;
      }
      phone.calls.push([name, options]);
      return phone.answers[name]?.(options as never);
    },
  };
  return phone;
}

type FakePhone = ReturnType<typeof createFakeLiveSession>;

declare global {
  var fakeLiveSession: FakePhone & { fromNotification: (wish: 'pause' | 'resume') => void };
}

/** Lets the plugin hold a real line to the speech server, over which it sends a tone. */
function install(create: typeof createFakeLiveSession) {
  const phone = create((event, data) => fakeBridge.fire(`LiveSession.${event}`, data));
  let line: WebSocket | null = null;
  const say = (message: object) => line?.send(JSON.stringify(message));
  let isSpeaking = true;
  let pings: ReturnType<typeof setInterval> | undefined;
  const speak = (isOn: boolean) => {
    isSpeaking = isOn;
    say({ type: isOn ? 'resume' : 'pause' });
  };
  phone.answers = {
    start: ({ urls }: { urls: string[] }) =>
      new Promise<void>((resolve) => {
        line = new WebSocket(urls[0]!);
        const frame = new Int16Array(960).map((_, index) => 3000 * Math.sin(index / 6));
        pings = setInterval(() => say({ type: 'ping' }), 15_000);
        let sending: ReturnType<typeof setInterval> | undefined;
        line.onmessage = ({ data }) => {
          const message = JSON.parse(String(data)) as { type: string; recording_id?: string };
          phone.log('message', message);
          if (message.type !== 'ready') return;
          phone.state = { state: 'streaming', recordingId: message.recording_id };
          sending = setInterval(() => isSpeaking && line?.send(frame), 60);
          resolve();
        };
        line.onclose = () => {
          clearInterval(sending);
          clearInterval(pings);
        };
      }),
    pause: () => speak(false),
    resume: () => speak(true),
    stop: () => {
      isSpeaking = false;
      clearInterval(pings);
      say({ type: 'stop' });
    },
    abort: () => line?.close(),
    send: ({ json }: { json: string }) => {
      line?.send(json);
      return { sent: true };
    },
  };
  globalThis.fakeLiveSession = Object.assign(phone, {
    fromNotification: (wish: 'pause' | 'resume') => {
      speak(wish === 'resume');
      phone.log('state', { state: `${wish}d` });
    },
  });
  const { Capacitor: shell } = globalThis as unknown as {
    Capacitor: { nativePromise: (plugin: string, name: string, options: unknown) => unknown };
  };
  const others = shell.nativePromise;
  shell.nativePromise = (plugin, name, options) =>
    plugin === 'LiveSession' ? phone.call(name, options) : others(plugin, name, options);
}

const methods =
  'start getState drain ack getTtsState pause resume stop abort send setAudioSourceGeneration ' +
  'setInputDevice setLevelsEnabled setTtsConfig setTtsPlayback ttsPause ttsResume ttsStop';

/** An Android phone whose app can record by itself. */
export async function openRecordingPhone(page: Page) {
  const answers = Object.fromEntries(
    methods.split(' ').map((name) => [`LiveSession.${name}`, null]),
  );
  const phone = await openPhone(page, 'android', answers);
  await page.addInitScript(`(${install.toString()})(${createFakeLiveSession.toString()})`);
  return phone;
}
