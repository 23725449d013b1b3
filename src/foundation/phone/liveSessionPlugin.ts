import { type PluginListenerHandle, registerPlugin } from '@capacitor/core';

/** One entry of the plugin's log. The plugin keeps each until it is acknowledged. */
export type LiveSessionEvent = {
  /** Grows by 1 with each event, from 1 on. */
  seq: number;
  /** "state": a change of the phone's own session. Anything else: a message of the speech server. */
  kind: string;
  /** JSON. */
  data: string;
  /** When it happened, in ms since the epoch. */
  at: number;
};

export type LiveSessionStartOptions = {
  /** Addresses of the speech server, to be tried in order. */
  urls: string[];
  tts: { config: object; volume: number; speed: number };
  /** With these the phone renews the session's token while the page sleeps. */
  refreshUrl?: string;
  refreshToken?: string;
  inputDeviceLabel?: string;
};

/** What the phone's voice is doing. */
export type NativeTtsState = {
  paused: boolean;
  playing: boolean;
  currentText: string;
  latestText: string;
};

type Events = {
  event: LiveSessionEvent;
  /** The microphone's loudness as a linear amplitude. */
  level: { value: number };
  finished: { outcome: string };
  tts: NativeTtsState;
};

/** The app's own plugin for Android: it runs a whole live meeting, also while the screen is locked. */
export type LiveSessionPlugin = {
  start: (options: LiveSessionStartOptions) => Promise<unknown>;
  /** Only what a reader has checked is certain. */
  getState: () => Promise<unknown>;
  drain: (from: {
    afterSeq: number;
  }) => Promise<{ events: LiveSessionEvent[]; overflowed?: boolean }>;
  ack: (upTo: { seq: number }) => Promise<void>;
  getTtsState: () => Promise<Partial<NativeTtsState>>;
  pause: () => Promise<void>;
  resume: () => Promise<void>;
  /** Ends the meeting, once the server has all that was said. */
  stop: () => Promise<void>;
  /** Lets microphone and connection go; the meeting stays open on the server. */
  abort: () => Promise<void>;
  send: (message: { json: string }) => Promise<{ sent?: boolean }>;
  setAudioSourceGeneration: (source: { generation: string }) => Promise<void>;
  /** Empty: the default input. */
  setInputDevice: (input: { label: string }) => Promise<void>;
  setLevelsEnabled: (levels: { enabled: boolean }) => Promise<void>;
  setTtsConfig: (choice: { config: object }) => Promise<void>;
  setTtsPlayback: (playback: { volume: number } | { speed: number }) => Promise<void>;
  ttsPause: () => Promise<void>;
  ttsResume: () => Promise<void>;
  ttsStop: () => Promise<void>;
  addListener: <Name extends keyof Events>(
    name: Name,
    listener: (event: Events[Name]) => void,
  ) => Promise<PluginListenerHandle>;
};

export const LiveSession = registerPlugin<LiveSessionPlugin>('LiveSession');
