import { detailText } from '../../foundation/api/failures';
import type { Recording } from '../../foundation/records/recording';
import { Store, watch } from '../../foundation/stores/Store';
import type { MeetingDesk } from './MeetingDesk';
import { isFileInWork, isFinished } from './meetingFacts';

const filePollMs = 3000;

type MeetingParts = Pick<
  MeetingDesk,
  'record' | 'transcript' | 'marks' | 'speakers' | 'notes' | 'documents' | 'people' | 'clock'
>;

/** Brings a meeting's parts to the screen: at first, again when it ends, and while its file is read. */
export class MeetingLoader {
  /** Until the first load has settled. */
  readonly isLoading = new Store(true);
  /** Why the meeting, or a part of it, did not come. */
  readonly error = new Store<string | null>(null);
  readonly #parts: MeetingParts;
  #loads = 0;
  /** How the transcript was asked for; null while the record that decides it is on its way. */
  #loadedAsFinished: boolean | null = null;
  #stopPolling: (() => void) | null = null;
  #stopFollowing = () => {};

  constructor(parts: MeetingParts) {
    this.#parts = parts;
  }

  readonly open = (): void => {
    const { record, people } = this.#parts;
    void people.load();
    void this.#load({ withRecord: record.getSnapshot() === null });
    this.#stopFollowing = watch(record, this.#followRecord);
  };

  readonly reloadMeetingDetail = (): Promise<void> => this.#load({ withRecord: true });

  async #load({ withRecord }: { withRecord: boolean }): Promise<void> {
    const { notes, documents } = this.#parts;
    const load = ++this.#loads;
    this.error.set(null);
    try {
      await Promise.all([
        this.#loadTranscript({ withRecord }),
        notes.notes.load(),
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
    const { record, clock } = this.#parts;
    const isOther = this.#loadedAsFinished !== isFinished(recording);
    if (this.#loadedAsFinished !== null && isOther) void this.#load({ withRecord: false });

    if (isFileInWork(recording)) {
      const refresh = () => void record.load({ background: true }).catch(() => undefined);
      this.#stopPolling ??= clock.every(filePollMs, refresh);
    } else this.#endPolling();
  };

  #endPolling() {
    this.#stopPolling?.();
    this.#stopPolling = null;
  }

  readonly dispose = (): void => {
    this.#stopFollowing();
    this.#endPolling();
  };
}
