import { detailText, httpStatus } from '../../foundation/api/failures';
import { parseServerTime } from '../../foundation/format/dates';
import type { RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import type { Recording } from '../../foundation/records/recording';
import { derive, Store, watch } from '../../foundation/stores/Store';
import type { DeskContext } from './DeskContext';
import type { MeetingContents } from './meetingContents';
import { isFinished, type MeetingFacts } from './meetingFacts';

const pollMs = 3000;
/** By then what was said has been stored, and a reader rarely sets the next star. */
const starWaitsMs = 5000;

/** A file in work, a meeting that hasn't begun, one whose room can't be heard: only the record tells. */
const changesUnheard = ({
  isFileInWork,
  isLiveCapable,
  isSessionLive,
  isFollowing,
}: MeetingFacts) => isFileInWork || (isLiveCapable && !isSessionLive && !isFollowing);

/** Whoever ends a meeting too early takes it up again soon. */
const goesOnWithinMs = 5 * 60_000;
const askAfterEndMs = 12_000;
/** By the device's date, which may be some minutes off: it only tells what ended long ago. */
const longOverMs = 60 * 60_000;

/**
 * When a meeting ended that others may take up again, as the server wrote it; null where that can't
 * happen, or where the user's own session has ended it and the screen asks what is to become of it.
 */
const endOf = (
  recording: Recording | null,
  { isFinished: isOver, isFileMeeting }: MeetingFacts,
  state: RecordingSessionState,
) => (isOver && !isFileMeeting && state === 'idle' ? (recording?.ended_at ?? '') : null);

type MeetingParts = DeskContext & MeetingContents;

/**
 * Brings a meeting's parts to the screen: at first, again when it ends, while its file is read, and
 * when a star waits for its row to be stored.
 */
export class MeetingLoader {
  /** Until the first load has settled. */
  readonly isLoading = new Store(true);
  /** Why the meeting, or a part of it, did not come. */
  readonly error = new Store<string | null>(null);
  readonly #parts: MeetingParts;
  #loads = 0;
  /** How the transcript was asked for; null while the record that decides it is on its way. */
  #loadedAsFinished: boolean | null = null;
  #stopPolling = () => {};
  #stopFollowing = () => {};
  #stopWaiting = () => {};
  #stopWatchingEnd = () => {};

  constructor(parts: MeetingParts) {
    this.#parts = parts;
  }

  readonly open = (): void => {
    const { record, facts, live, people, marks } = this.#parts;
    void people.load();
    void this.#load({ withRecord: record.getSnapshot() === null });
    const ends = [
      watch(record, this.#followRecord),
      watch(derive([facts], changesUnheard), this.#poll),
      watch(derive([record, facts, derive([live], ({ state }) => state)], endOf), this.#watchEnd),
      watch(
        derive([marks.stars], ({ spoken }) => spoken),
        this.#storeStars,
      ),
    ];
    this.#stopFollowing = () => ends.forEach((end) => end());
  };

  /** A star is saved with its row: until then, a page that is reloaded would lose it. */
  readonly #storeStars = (spoken: ReadonlySet<string>): void => {
    const { clock, record, transcript } = this.#parts;
    this.#stopWaiting();
    if (spoken.size === 0 || isFinished(record.getSnapshot())) return;
    this.#stopWaiting = clock.after(starWaitsMs, () => {
      transcript.loadTranscript().catch(() => undefined);
    });
  };

  readonly reloadMeetingDetail = (): Promise<void> => this.#load({ withRecord: true });

  async #load({ withRecord }: { withRecord: boolean }): Promise<void> {
    const { notes, documents } = this.#parts;
    const load = ++this.#loads;
    this.error.set(null);
    try {
      await Promise.all([
        this.#loadTranscript({ withRecord }),
        notes.load(),
        documents.documents.load(),
      ]);
    } catch (error) {
      if (load === this.#loads) {
        this.error.set(detailText(error, 'Could not load meeting detail.'));
      }
    }
    if (load === this.#loads) this.isLoading.set(false);
  }

  /** The record tells whether the transcript comes whole or by pages, so it is waited for. */
  async #loadTranscript({ withRecord }: { withRecord: boolean }): Promise<void> {
    const { record, transcript, marks, speakers } = this.#parts;
    if (withRecord) {
      const before = this.#loadedAsFinished;
      this.#loadedAsFinished = null;
      await record.load().finally(() => {
        this.#loadedAsFinished = before;
      });
    }
    const isOver = isFinished(record.getSnapshot());
    this.#loadedAsFinished = isOver;
    if (isOver) {
      void marks.loadImportant();
      void speakers.load();
    }
    await transcript.loadTranscript();
  }

  readonly #followRecord = (recording: Recording | null): void => {
    const isOther = this.#loadedAsFinished !== isFinished(recording);
    if (this.#loadedAsFinished !== null && isOther) void this.#load({ withRecord: false });
  };

  readonly #poll = (isOn: boolean): void => {
    this.#stopPolling();
    if (isOn) this.#stopPolling = this.#parts.clock.every(pollMs, () => void this.#refresh());
  };

  /** No room tells whoever still has the meeting on screen that it goes on. */
  readonly #watchEnd = (endedAt: string | null): void => {
    this.#stopWatchingEnd();
    if (endedAt === null) return;
    const { clock } = this.#parts;
    const onVisible = () => {
      if (document.visibilityState === 'visible') void this.#refresh();
    };
    window.addEventListener('visibilitychange', onVisible);
    const endedAtMs = parseServerTime(endedAt)?.getTime() ?? -Infinity;
    const isLongOver = Date.now() - endedAtMs > longOverMs;
    const stopAsking = isLongOver
      ? () => undefined
      : clock.every(askAfterEndMs, () => void this.#refresh());
    const stopCounting = clock.after(goesOnWithinMs, stopAsking);
    this.#stopWatchingEnd = () => {
      window.removeEventListener('visibilitychange', onVisible);
      stopAsking();
      stopCounting();
    };
  };

  async #refresh() {
    const { record } = this.#parts;
    try {
      await record.load({ background: true });
    } catch (error) {
      if (httpStatus(error) !== 404) return;
      // Somebody has deleted it: nothing that its screen says holds any more.
      this.error.set(detailText(error, 'Could not load meeting detail.'));
      record.set(null);
    }
  }

  readonly dispose = (): void => {
    this.#stopFollowing();
    this.#stopWaiting();
    this.#stopPolling();
    this.#stopWatchingEnd();
  };
}
