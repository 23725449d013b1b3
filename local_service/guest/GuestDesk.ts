import { newSecret } from '../tokens.ts';
import type { LineFault } from '../speech/faults.ts';
import type { GuestFault, TranslationFault } from './faults.ts';

export type TranslationOrder = {
  text: string;
  source_lang: 'auto';
  target_lang: string;
  context?: string | undefined;
  max_new_tokens: 4096;
  temperature: 0;
  stream: boolean;
};

/** The guests of one world: their keys, who translates for them, and what shall go wrong. */
export class GuestDesk {
  /** "GOOGLE": the speech server translates. "DRAVIK": the guest's own client does. */
  provider: 'GOOGLE' | 'DRAVIK' = 'GOOGLE';
  /** By guest key. */
  readonly #guests = new Map<string, { meetingId: string; participantId: string }>();
  readonly openingFaults: GuestFault[] = [];
  readonly translationFaults: TranslationFault[] = [];
  /** What guests' clients had translated. */
  readonly translated: TranslationOrder[] = [];
  /** The open lines of all guests. */
  readonly lines = new Set<{ strike: (fault: LineFault) => void }>();

  newKey(meetingId: string, participantId: string): string {
    const key = newSecret();
    this.#guests.set(key, { meetingId, participantId });
    return key;
  }

  /** Whose key it is; a key opens one meeting. */
  participantIdOf(key: string | undefined, meetingId: string): string | null {
    const guest = key === undefined ? undefined : this.#guests.get(key);
    return guest?.meetingId === meetingId ? guest.participantId : null;
  }
}
