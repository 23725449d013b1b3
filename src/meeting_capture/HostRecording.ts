import type { Clock } from '../foundation/clock';
import type { Texts } from '../foundation/ui_language/uiLanguage';
import { Store } from '../foundation/stores/Store';
import { MeetingClock } from './live/MeetingClock';
import { secondsOrNull } from './serverMessage';

const resumedShownMs = 4000;

export type HostNotice = 'paused' | 'resumed';

export type HostRecordingState = {
  state: 'unknown' | 'recording' | 'paused';
  /** Shown to viewers while the host has paused, and for a moment after a resume. */
  notice: HostNotice | null;
  elapsedSeconds: number;
};

/** What the host of somebody else's meeting does with its recording, and how long it has run. */
export class HostRecording extends Store<HostRecordingState> {
  readonly #clock: Clock;
  readonly #meetingClock: MeetingClock;
  #isHeard = false;
  #stopNotice = () => {};

  constructor(clock: Clock) {
    super({ state: 'unknown', notice: null, elapsedSeconds: 0 });
    this.#clock = clock;
    this.#meetingClock = new MeetingClock(clock, (elapsedSeconds) =>
      this.patch({ elapsedSeconds }),
    );
  }

  /**
   * Takes state and duration as the server sent them; without a duration the clock goes on from its
   * own time. `announce`: the host has just acted. A viewer who merely reconnects must not read
   * that the meeting was resumed.
   */
  apply(state: unknown, duration: unknown, { announce = false } = {}): void {
    const before = this.getSnapshot().state;
    const isPaused = state === 'paused';
    const isBack = announce && before === 'paused' && !isPaused;
    this.patch({ state: isPaused ? 'paused' : 'recording' });
    this.#show(isPaused ? 'paused' : isBack ? 'resumed' : null);
    this.#tick(secondsOrNull(duration));
  }

  /** Whether the host is in the meeting and this viewer is connected: only then the clock runs. */
  setHeard(isHeard: boolean): void {
    if (isHeard === this.#isHeard) return;
    this.#isHeard = isHeard;
    this.#tick(null);
  }

  #tick(seconds: number | null) {
    const isRunning = this.#isHeard && this.getSnapshot().state === 'recording';
    if (seconds !== null) this.#meetingClock.set(seconds, { isRunning });
    else if (isRunning) this.#meetingClock.run();
    else this.#meetingClock.pause();
  }

  #show(notice: HostNotice | null) {
    this.#stopNotice();
    this.patch({ notice });
    if (notice !== 'resumed') return;
    this.#stopNotice = this.#clock.after(resumedShownMs, () => this.patch({ notice: null }));
  }

  dispose(): void {
    this.#stopNotice();
    this.setHeard(false);
  }
}

export const hostNoticeTexts: Texts<Record<HostNotice, string>> = {
  en: {
    paused: 'The host paused the meeting recording.',
    resumed: 'The host resumed the meeting recording.',
  },
  ja: {
    paused: '主催者が会議の録音を一時停止しました。',
    resumed: '主催者が会議の録音を再開しました。',
  },
  vi: {
    paused: 'Chủ phòng đã tạm dừng ghi âm cuộc họp.',
    resumed: 'Chủ phòng đã tiếp tục ghi âm cuộc họp.',
  },
};
