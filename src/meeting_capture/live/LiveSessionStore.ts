import type { Clock } from '../../foundation/clock';
import type { RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import type { LiveSegment } from '../liveSegment';
import { MeetingClock } from './MeetingClock';
import { TranscriptKeeper } from './TranscriptKeeper';

type LiveSessionSnapshot = {
  state: RecordingSessionState;
  /** Whether the server has confirmed the end. Without that the meeting may still be open there. */
  isEndConfirmed: boolean;
  /** The browser gives no sound before the user has pressed anywhere on the page. */
  isAwaitingPress: boolean;
  /** The server's name for the meeting; it stays when the meeting has ended. */
  recordingId: string | null;
  segments: readonly LiveSegment[];
  /** At most one: the sentence that is being said. */
  partialSegments: readonly LiveSegment[];
  elapsedSeconds: number;
  /** A sentence, or "RECORDING_ERROR:<code>". */
  error: string | null;
  providerReconnecting: boolean;
};

type Shown = Omit<
  LiveSessionSnapshot,
  'segments' | 'partialSegments' | 'error' | 'providerReconnecting'
>;

/** What a live meeting's screen shows; it hears of each change once. */
export class LiveSessionStore {
  readonly transcript: TranscriptKeeper;
  readonly clock: MeetingClock;
  readonly #listeners = new Set<() => void>();
  #shown: Shown = {
    state: 'idle',
    isEndConfirmed: false,
    isAwaitingPress: false,
    recordingId: null,
    elapsedSeconds: 0,
  };
  #snapshot: LiveSessionSnapshot | null = null;

  constructor(clock: Clock, isEcho: (text: string, flagged: boolean) => boolean) {
    this.transcript = new TranscriptKeeper({ clock, isEcho, onChange: () => this.#publish() });
    this.clock = new MeetingClock(clock, (elapsedSeconds) => this.show({ elapsedSeconds }));
  }

  get state(): RecordingSessionState {
    return this.#shown.state;
  }

  show(change: Partial<Shown>): void {
    const names = Object.keys(change) as (keyof Shown)[];
    if (names.every((name) => change[name] === this.#shown[name])) return;
    this.#shown = { ...this.#shown, ...change };
    this.#publish();
  }

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  readonly getSnapshot = (): LiveSessionSnapshot => {
    const { segments, partialSegments, error, providerReconnecting } = this.transcript.current;
    this.#snapshot ??= {
      ...this.#shown,
      segments,
      partialSegments,
      error,
      // Whoever ends the meeting need not wait for the provider.
      providerReconnecting: providerReconnecting && this.#shown.state !== 'finalizing',
    };
    return this.#snapshot;
  };

  #publish() {
    this.#snapshot = null;
    for (const listener of this.#listeners) listener();
  }
}
