import type { Page } from '@playwright/test';

type Platform = 'android' | 'ios';

/** Answers by call, such as "App.getLaunchUrl"; `{ error }` makes the call fail with that message. */
type Answers = Record<string, unknown>;

export type BridgeCall = { call: string; options: unknown };

/** The plugins of the shells with all that the app calls. Null, since a page's arguments travel as JSON. */
const usualAnswers: Answers = {
  'App.getInfo': { name: 'Velmio', id: 'com.dravik.velmio', build: '1', version: '1.0.0' },
  'App.getLaunchUrl': null,
  'BarcodeScanner.isGoogleBarcodeScannerModuleAvailable': { available: true },
  'BarcodeScanner.installGoogleBarcodeScannerModule': null,
  'BarcodeScanner.scan': { barcodes: [] },
  'Device.getInfo': { model: 'Test phone', manufacturer: 'Velmio', osVersion: '15' },
  'Filesystem.deleteFile': null,
  'Filesystem.writeFile': { uri: 'file:///cache/file' },
  'FirebaseMessaging.checkPermissions': { receive: 'prompt' },
  'FirebaseMessaging.requestPermissions': { receive: 'granted' },
  'FirebaseMessaging.createChannel': null,
  'FirebaseMessaging.getToken': { token: 'push-token' },
  'FirebaseMessaging.deleteToken': null,
  'ForegroundService.requestPermissions': { display: 'granted' },
  'ForegroundService.createNotificationChannel': null,
  'ForegroundService.startForegroundService': null,
  'ForegroundService.stopForegroundService': null,
  'KeepAwake.keepAwake': null,
  'KeepAwake.allowSleep': null,
  'Network.getStatus': { connected: true, connectionType: 'wifi' },
  'Share.share': { activityType: '' },
};

/** Puts on `globalThis` what a phone's shell does. Runs inside the page: it may use nothing around it. */
function install({ platform, answers }: { platform: Platform; answers: Answers }) {
  type Listener = { event: string; callback: (data: unknown) => void };
  const listeners = new Map<string, Listener>();
  const calls: BridgeCall[] = [];
  let lastId = 0;

  const methodsOf = (plugin: string) => [
    { name: 'addListener', rtype: 'callback' },
    { name: 'removeListener', rtype: 'none' },
    ...Object.keys(answers)
      .filter((call) => call.startsWith(`${plugin}.`))
      .map((call) => ({ name: call.slice(plugin.length + 1), rtype: 'promise' })),
  ];
  const plugins = new Set(Object.keys(answers).map((call) => call.split('.')[0] ?? ''));
  if (platform === 'ios') plugins.delete('ForegroundService');

  const shell = {
    PluginHeaders: [...plugins].map((name) => ({ name, methods: methodsOf(name) })),
    nativePromise: async (plugin: string, method: string, options: unknown) => {
      const call = `${plugin}.${method}`;
      calls.push({ call, options });
      const answer = await answers[call];
      const isError = typeof answer === 'object' && answer !== null && 'error' in answer;
      if (isError) throw new Error(String(answer.error));
      return answer;
    },
    nativeCallback: (
      plugin: string,
      method: string,
      { eventName, callbackId }: { eventName: string; callbackId?: string },
      callback: (data: unknown) => void,
    ) => {
      if (method === 'removeListener') return void listeners.delete(callbackId ?? '');
      const id = String((lastId += 1));
      listeners.set(id, { event: `${plugin}.${eventName}`, callback });
      return id;
    },
  };
  // The same object is kept: the bridge's package holds on to the one that it met first.
  const page = globalThis as { Capacitor?: object; androidBridge?: object; webkit?: object };
  page.Capacitor = Object.assign(page.Capacitor ?? {}, shell);
  if (platform === 'android') page.androidBridge = {};
  else page.webkit = { messageHandlers: { bridge: {} } };

  globalThis.fakeBridge = {
    calls,
    answers,
    fire: (event, data) => {
      const heard = [...listeners.values()].filter((listener) => listener.event === event);
      for (const { callback } of heard) callback(data);
      return heard.length > 0;
    },
  };
}

type FakeBridge = {
  /** Every call that the app made, in order. */
  calls: BridgeCall[];
  answers: Answers;
  /** Fires an event such as "App.backButton"; tells whether the app listens to it. */
  fire: (event: string, data?: unknown) => boolean;
};

declare global {
  var fakeBridge: FakeBridge;
}

/** Makes a unit test's own process a phone, until `endFakePhone`. */
export function fakePhone(platform: Platform, answers: Answers = {}): FakeBridge {
  install({ platform, answers: { ...usualAnswers, ...answers } });
  return globalThis.fakeBridge;
}

export function endFakePhone(): void {
  for (const mark of ['androidBridge', 'webkit', 'fakeBridge']) {
    Reflect.deleteProperty(globalThis, mark);
  }
}

/** Makes a browser's page the web view of a phone, from its next load on. */
export async function openPhone(page: Page, platform: Platform, answers: Answers = {}) {
  await page.addInitScript(install, { platform, answers: { ...usualAnswers, ...answers } });
  return {
    /** Fires an event as soon as the app listens to it; a phone keeps it until then too. */
    fire: (event: string, data?: unknown) =>
      page.waitForFunction(([name, detail]) => fakeBridge.fire(name, detail), [
        event,
        data,
      ] as const),
    calls: () => page.evaluate(() => fakeBridge.calls),
  };
}
