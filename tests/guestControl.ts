import type { GuestFault, TranslationFault } from '../local_service/guest/faults.ts';
import type { GuestDesk, TranslationOrder } from '../local_service/guest/GuestDesk.ts';
import type { LineFault } from '../local_service/speech/faults.ts';
import type { Transport } from './speechControl.ts';

/** What a test needs for a meeting's guests: a host's link and decision, and all that can go wrong. */
export class GuestControl {
  readonly #transport: Transport;

  constructor(transport: Transport) {
    this.#transport = transport;
  }

  /** Opens a meeting to guests, as its host would; gives the token of the link. */
  async share(meetingId: string) {
    const { token } = (await this.#post(`meetings/${meetingId}/share`)) as { token: string };
    return token;
  }

  /** Answers all guests who wait. */
  decide(meetingId: string, action: 'accept' | 'reject') {
    return this.#post(`meetings/${meetingId}/decide`, { action });
  }

  /** Who translates: the speech server ("GOOGLE"), or each guest's client ("DRAVIK"). */
  translateWith(provider: GuestDesk['provider']) {
    return this.#post('provider', { provider });
  }

  /** Befalls all open lines of guests, to the waiting room as to the meeting. */
  now(fault: LineFault) {
    return this.#post('now', fault);
  }

  /** Befalls the next line that a guest opens. */
  nextOpening(fault: GuestFault) {
    return this.#post('next-opening', fault);
  }

  /** Befalls the next streamed translation. */
  nextTranslation(fault: TranslationFault) {
    return this.#post('next-translation', fault);
  }

  /** What guests' clients had translated so far. */
  async translated() {
    const answer = (await this.#transport.get('guests/translated')).toString();
    return JSON.parse(answer) as TranslationOrder[];
  }

  #post(path: string, body: object = {}) {
    return this.#transport.post(`guests/${path}`, body);
  }
}
