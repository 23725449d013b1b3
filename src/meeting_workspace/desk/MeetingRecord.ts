import { apiClient } from '../../foundation/api/apiClient';
import { mayHaveArrived } from '../../foundation/api/mayHaveArrived';
import { offline } from '../../foundation/api/offlineGate';
import { meetingPath } from '../../foundation/api/paths';
import type { RequestOptions } from '../../foundation/api/transport';
import { turnLimits } from '../../foundation/api/turnLimits';
import type { Recording } from '../../foundation/records/recording';
import { Store } from '../../foundation/stores/Store';

const pick = <Row extends object>(row: Row, fields: object): Partial<Row> =>
  Object.fromEntries(Object.entries(row).filter(([name]) => name in fields)) as Partial<Row>; // some of its own entries

/**
 * The server's record of one meeting. Each answer replaces it whole, so writes go one after another,
 * and a read that began before a write was answered changes nothing.
 */
export class MeetingRecord extends Store<Recording | null> {
  readonly recordingId: string;
  readonly path: string;
  #turn = 0;
  #appliedTurn = 0;
  #writes: Promise<unknown> = Promise.resolve();
  /** The answer to the last write was lost, so nobody knows what the record is by now. */
  #isInDoubt = false;

  constructor(recordingId: string, initial: Recording | null) {
    // A record of another meeting would decide here what may be done with this one.
    super(initial?.id === recordingId ? initial : null);
    this.recordingId = recordingId;
    this.path = meetingPath(recordingId);
  }

  readonly load = async (options: RequestOptions = {}): Promise<void> => {
    await this.#read(options);
  };

  /** False when something newer is held by now than what came. */
  async #read(options: RequestOptions): Promise<boolean> {
    const turn = ++this.#turn;
    const fresh = this.getSnapshot() !== null;
    const { data } = await apiClient.get<Recording>(this.path, { fresh, ...options });
    if (turn < this.#appliedTurn) return false;
    this.#appliedTurn = turn;
    // Polls mostly bring nothing new, and then nothing is drawn again.
    if (JSON.stringify(data) !== JSON.stringify(this.getSnapshot())) this.set(data);
    return true;
  }

  /** What came in between may be the held record with a part changed, and as old as that. */
  async #renew(): Promise<void> {
    const isRead = await this.#read({ ...turnLimits, background: true, fresh: true });
    if (!isRead) await this.#renew();
  }

  /** Takes over what is newer than anything asked for until now. */
  readonly take = (recording: Recording): void => {
    this.#appliedTurn = ++this.#turn;
    this.set(recording);
    // What a phone has saved may have to stand in next.
    void offline.amend({ path: this.path }, () => recording);
  };

  /**
   * Changes a part of the record. `fields` is called when its turn has come, so that it knows what
   * the writes before it left. `isShared`: they hold what others may have written elsewhere.
   */
  readonly change = (
    part: string,
    fields: () => Partial<Recording>,
    { isShared = false } = {},
  ): Promise<Recording> => {
    const write = async () => {
      if (this.#isInDoubt || isShared) await this.#renew();
      this.#isInDoubt = false;
      const sent = fields();
      const turn = this.#appliedTurn;
      const { data } = await apiClient
        .patch<Recording>(`${this.path}/${part}`, sent, turnLimits)
        .catch((failure: unknown) => {
          this.#isInDoubt = mayHaveArrived(failure);
          throw failure;
        });
      const held = this.getSnapshot();
      // What came meanwhile may be newer than the rest of this answer: the meeting may have ended.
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
