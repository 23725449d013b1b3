import type { Clock } from '../../foundation/clock';
import { derive, type Readable, Store } from '../../foundation/stores/Store';
import { HostRecording, type HostRecordingState } from '../HostRecording';
import { type HeardWords, hearWords, nothingHeard } from '../live/heardWords';
import { type ClientMessage, renewTokenEveryMs } from '../LiveConnection';
import { readFinalSegments } from '../liveSegment';
import { openConnection } from '../openConnection';
import { PartialExpiry } from '../PartialExpiry';
import type { ServerMessage } from '../serverMessage';
import { ViewerLine } from './ViewerLine';

const firstWaitMs = 1500;
const longestWaitMs = 10_000;

export type ViewerFeedServices = {
  clock: Clock;
  openSocket: (url: string) => WebSocket;
  urls: (recordingId: string, token: string) => readonly string[];
  storedToken: () => string | null;
  /** A new token; null when there is none to be had. */
  refreshToken: () => Promise<string | null>;
};

/** What the feed tells whoever shows the meeting, besides its state. */
export type ViewerFeedListener = {
  /** The viewer has entered the room; the message tells how the meeting stands. */
  onReady: (message: ServerMessage) => void;
  onRoomEvent: (event: ServerMessage) => void;
  onDone: (message: ServerMessage) => void;
  /** The line dropped: commands that were sent last may not have arrived. */
  onDropped: () => void;
};

export type ViewedMeeting = HeardWords &
  HostRecordingState & {
    /** True between `start` and `stop`, with or without a line. */
    isOn: boolean;
    isConnected: boolean;
  };

const differs = (id: unknown, known: string) =>
  id !== undefined && id !== null && id !== '' && id !== known;

/** Somebody else's running meeting, for a signed-in member who reads along. */
export class LiveViewerFeed implements Readable<ViewedMeeting> {
  readonly getSnapshot: () => ViewedMeeting;
  readonly subscribe: (listener: () => void) => () => void;
  readonly #recordingId: string;
  readonly #services: ViewerFeedServices;
  readonly #listener: ViewerFeedListener;
  readonly #words = new Store(nothingHeard);
  readonly #host: HostRecording;
  readonly #expiry: PartialExpiry;
  readonly #presence = new Store({ isOn: false, isConnected: false });
  #life: AbortController | null = null;
  #line: ViewerLine | null = null;
  #sessionId = '';
  #isHostHere = true;
  #attempts = 0;
  /**
   * The last connection was lost before the server let the viewer in: the next one gets a new
   * token.
   */
  #isTokenDoubtful = false;

  constructor(recordingId: string, services: ViewerFeedServices, listener: ViewerFeedListener) {
    this.#recordingId = recordingId;
    this.#services = services;
    this.#listener = listener;
    this.#host = new HostRecording(services.clock);
    this.#expiry = new PartialExpiry(services.clock, this.#dropPartials);
    this.#words.subscribe(() => this.#expiry.follow(this.#words.getSnapshot().partialSegments));
    const state = derive(
      [this.#words, this.#host, this.#presence],
      (words, host, presence): ViewedMeeting => ({ ...words, ...host, ...presence }),
    );
    this.getSnapshot = state.getSnapshot;
    this.subscribe = state.subscribe;
  }

  readonly start = (): void => {
    const { clock, storedToken } = this.#services;
    if (this.#life || !storedToken()) return;
    const life = new AbortController();
    this.#life = life;
    this.#presence.patch({ isOn: true });
    const stopRenewing = clock.every(renewTokenEveryMs, () => void this.#renewToken());
    life.signal.addEventListener('abort', stopRenewing);
    if (this.#attempts === 0) void this.#connect(life.signal);
    else this.#connectLater(life.signal);
  };

  /** Ends the feed. What was heard stays, until the stored transcript has taken its place. */
  readonly stop = (): void => {
    this.#life?.abort();
    this.#life = null;
    this.#line?.leave();
    this.#leaveRoom();
    this.#presence.patch({ isOn: false });
    this.#host.dispose();
    this.#expiry.dispose();
  };

  /** False when the command could not be sent here, and has to take another way. */
  readonly sendRoomCommand = (command: ClientMessage): boolean =>
    this.#line?.send(command) ?? false;

  async #renewToken() {
    const token = await this.#services.refreshToken();
    if (token) this.#line?.send({ type: 'auth_refresh', token });
  }

  async #connect(signal: AbortSignal): Promise<void> {
    const { clock, openSocket, urls, storedToken, refreshToken } = this.#services;
    const renewed = this.#isTokenDoubtful ? await refreshToken() : null;
    if (signal.aborted) return;
    const token = renewed ?? storedToken();
    const addresses = token ? urls(this.#recordingId, token) : [];
    const connection = await openConnection({ urls: addresses, openSocket, clock, signal });
    if (signal.aborted) return connection?.close();
    if (!connection) return this.#connectLater(signal);
    const line = new ViewerLine(connection, {
      clock,
      onMessage: (message) => this.#hear(message),
      onLost: () => {
        this.#isTokenDoubtful = !line.isReady;
        this.#leaveRoom();
        this.#connectLater(signal);
      },
    });
    this.#line = line;
    line.open();
  }

  #connectLater(signal: AbortSignal) {
    const waitMs = Math.min(longestWaitMs, firstWaitMs * 2 ** Math.min(this.#attempts, 3));
    this.#attempts += 1;
    const cancel = this.#services.clock.after(waitMs, () => void this.#connect(signal));
    signal.addEventListener('abort', cancel, { once: true });
  }

  #leaveRoom() {
    const { isConnected } = this.#presence.getSnapshot();
    this.#line = null;
    this.#sessionId = '';
    this.#host.setHeard(false);
    this.#dropPartials();
    this.#presence.patch({ isConnected: false });
    if (isConnected) this.#listener.onDropped();
  }

  readonly #dropPartials = (): void =>
    this.#words.patch({ partialSegments: nothingHeard.partialSegments });

  #hear(message: ServerMessage) {
    const { type, recording_id: recordingId, live_session_id: sessionId } = message;
    if (differs(recordingId, this.#recordingId)) {
      if (type === 'ready') this.#line?.giveUp('otherMeeting');
      return;
    }
    if (type === 'ready') return this.#enter(message);
    if (type === 'owner_connection') return this.#hearOwner(message);
    if (this.#sessionId && differs(sessionId, this.#sessionId)) return;

    const words = hearWords(this.#words.getSnapshot(), message);
    if (words) return this.#words.set(words);
    switch (type) {
      case 'pong':
      case 'auth_refreshed':
        return;
      case 'recording_state':
        return this.#host.apply(message.state, message.duration, { announce: true });
      case 'done':
        // The record may say for a while that the meeting runs, which starts this feed again.
        // Counted as an attempt, an end makes the next connection wait.
        if (!this.#line?.isReady) this.#attempts += 1;
        this.#presence.patch({ isConnected: false });
        this.#dropPartials();
        return this.#listener.onDone(message);
      default:
        return this.#listener.onRoomEvent(message);
    }
  }

  #enter(message: ServerMessage) {
    const { live_session_id: sessionId, recording_state: state, duration, meeting } = message;
    this.#line?.markReady();
    this.#attempts = 0;
    this.#sessionId = typeof sessionId === 'string' ? sessionId : '';
    const { segments: current } = this.#words.getSnapshot();
    const segments = readFinalSegments(message.segments, { current });
    this.#words.set({ segments, partialSegments: nothingHeard.partialSegments });
    this.#host.apply(state, duration);
    const isOwnerConnected =
      message.live_owner_connected ?? (meeting as ServerMessage | undefined)?.live_owner_connected;
    this.#setHostHere(isOwnerConnected);
    this.#presence.patch({ isConnected: true });
    this.#listener.onReady(message);
    this.#listener.onRoomEvent({
      type: 'owner_connection',
      recording_id: this.#recordingId,
      live_owner_connected: isOwnerConnected,
    });
  }

  #hearOwner(message: ServerMessage) {
    const { live_owner_connected: isHere, live_session_id: sessionId } = message;
    const session = typeof sessionId === 'string' ? sessionId : '';
    if (isHere === true) this.#sessionId = session;
    // The end of the host's older session may be told when the next one has begun.
    else if (this.#sessionId && session !== this.#sessionId) return;
    this.#dropPartials();
    this.#host.apply(message.recording_state, message.duration);
    this.#setHostHere(isHere);
    this.#listener.onRoomEvent(message);
  }

  #setHostHere(isHere: unknown) {
    if (typeof isHere === 'boolean') this.#isHostHere = isHere;
    this.#host.setHeard(this.#isHostHere);
  }
}
