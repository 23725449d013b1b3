import type { MeetingParticipant } from '../../foundation/records/meeting';
import { derive, Store, watch } from '../../foundation/stores/Store';
import type { DeskContext } from '../desk/DeskContext';
import type { MeetingPeople } from './MeetingPeople';

const noticeShownMs = 9000;

/** The newest of the guests who wait, and how many they are. */
export type JoinRequest = { participant: MeetingParticipant; count: number };

type JoinRequestParts = DeskContext & { people: MeetingPeople };

/** Tells whoever runs the meeting that a guest waits to be let in: once for each guest. */
export class JoinRequests {
  readonly notice = new Store<JoinRequest | null>(null);
  readonly #parts: JoinRequestParts;
  readonly #announced = new Set<string>();
  #stopWaiting = () => {};

  constructor(parts: JoinRequestParts) {
    this.#parts = parts;
  }

  /** Begins; the returned function ends it. */
  readonly open = (): (() => void) => {
    const { people, facts } = this.#parts;
    const waiting = derive([people.participants], (participants) =>
      participants.filter((one) => one.join_type === 'share_guest' && one.status === 'pending'),
    );
    const canAdmit = derive([facts], (held) => held.isOwner && !held.isEnded);
    const end = watch(
      derive([waiting, canAdmit], (guests, isHost) => ({ guests, isHost })),
      ({ guests, isHost }) => this.#announce(guests, isHost),
    );
    return () => {
      end();
      this.#stopWaiting();
    };
  };

  #announce(guests: readonly MeetingParticipant[], isHost: boolean) {
    const newcomer = guests.find(({ id }) => !this.#announced.has(id));
    for (const { id } of guests) this.#announced.add(id);
    const shown = this.notice.getSnapshot()?.participant;
    // Somebody has answered them, or the meeting is over.
    if (shown && !(isHost && guests.some(({ id }) => id === shown.id))) this.dismiss();
    if (!newcomer || !isHost) return;
    this.#stopWaiting();
    this.notice.set({ participant: newcomer, count: guests.length });
    this.#stopWaiting = this.#parts.clock.after(noticeShownMs, this.dismiss);
  }

  readonly dismiss = (): void => this.notice.set(null);
}
