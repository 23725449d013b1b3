import { apiClient } from '../../foundation/api/apiClient';
import { RequestCancelled } from '../../foundation/api/failures';
import { mayHaveArrived } from '../../foundation/api/mayHaveArrived';
import { offline } from '../../foundation/api/offlineGate';
import { meetingPath } from '../../foundation/api/paths';
import { sessionChanges } from '../../foundation/api/storedSession';
import type { RequestOptions } from '../../foundation/api/transport';
import type { Recording } from '../../foundation/records/recording';
import { Store } from '../../foundation/stores/Store';

const pick = <Row extends object>(row: Row, fields: object): Partial<Row> =>
  Object.fromEntries(Object.entries(row).filter(([name]) => name in fields)) as Partial<Row>; // some of its own entries

/**
 * The server's record of one meeting. Each answer replaces it whole, so writes go one after
 * another, and a read that began before a write was answered is dropped.
 */
export class MeetingRecord extends Store<Recording | null> {
  readonly recordingId: string;
  readonly path: string;
  #turn = 0;
  #appliedTurn = 0;
  #writes: Promise<unknown> = Promise.resolve();
  /** The answer to the last write was lost: the record must be read before the next one. */
  #isInDoubt = false;

  constructor(recordingId: string, initial: Recording | null) {
    // The caller may hold another meeting's record, whose rights and state must not apply here.
    super(initial?.id === recordingId ? initial : null);
    this.recordingId = recordingId;
    this.path = meetingPath(recordingId);
  }

  readonly load = async (options: RequestOptions = {}): Promise<void> => {
    await this.#read(options);
  };

  /** False when the answer was dropped, as something newer is held. */
  async #read(options: RequestOptions): Promise<boolean> {
    const turn = ++this.#turn;
    const fresh = this.getSnapshot() !== null;
    const { data } = await apiClient.get<Recording>(this.path, { fresh, ...options });
    if (turn < this.#appliedTurn) return false;
    this.#appliedTurn = turn;
    // Polls mostly bring nothing new; setting the record all the same would draw the screen again.
    if (JSON.stringify(data) !== JSON.stringify(this.getSnapshot())) this.set(data);
    return true;
  }

  /**
   * Reads until an answer counts. One is dropped if `take` came meanwhile, perhaps with a single
   * new part in an old record.
   */
  async #renew(): Promise<void> {
    const isRead = await this.#read({ background: true, fresh: true });
    if (!isRead) await this.#renew();
  }

  /** Sets a record that is newer than all answers still on their way. */
  readonly take = (recording: Recording): void => {
    this.#appliedTurn = ++this.#turn;
    this.set(recording);
    // Also changes the copy on the phone, which would otherwise show the old record when offline.
    void offline.amend({ path: this.path }, () => recording);
  };

  /**
   * Changes a part of the record. `fields` is called after the writes before it, so that it builds
   * on them; when it throws, nothing is written. With `isShared` the record is read first: others may
   * have changed these fields.
   */
  readonly change = (
    part: string,
    fields: () => Partial<Recording>,
    { isShared = false } = {},
  ): Promise<Recording> => {
    const askedIn = sessionChanges();
    const write = async () => {
      // Whoever has signed in while it waited for its turn has not asked for it.
      if (sessionChanges() !== askedIn) throw new RequestCancelled('Its session has ended.');
      if (this.#isInDoubt || isShared) await this.#renew();
      this.#isInDoubt = false;
      const sent = fields();
      const turn = this.#appliedTurn;
      const { data } = await apiClient
        .patch<Recording>(`${this.path}/${part}`, sent)
        .catch((failure: unknown) => {
          this.#isInDoubt = mayHaveArrived(failure);
          throw failure;
        });
      const held = this.getSnapshot();
      // The answer may be older than what came during the request, such as the meeting's end: only
      // the fields that were sent are taken from it.
      const isOutdated = held !== null && turn !== this.#appliedTurn;
      const recording = isOutdated
        ? { ...held, ...pick({ ...sent, ...data }, sent) }
        : { ...sent, ...data };
      this.take(recording);
      return recording;
    };
    const written = this.#writes.then(write);
    this.#writes = written.catch(() => undefined);
    return written;
  };
}
