import type { MeetingParticipant } from '../../src/foundation/records/meeting.ts';
import type { MeetingContents } from '../records.ts';
import type { RoomEvent } from '../speech/Room.ts';
import { type SpokenSegment, spokenId } from '../speech/SpokenSegment.ts';
import type { GuestDesk } from './GuestDesk.ts';
import { translateSentence } from './phrases.ts';

/** One guest's way to hear the meeting: in the language that they have asked for. */
export class GuestEar {
  /** Null while they want no translation. */
  language: string | null = null;
  readonly #desk: GuestDesk;

  constructor(desk: GuestDesk) {
    this.#desk = desk;
  }

  /** The event as this guest gets it; null when it isn't for guests. */
  hear(event: RoomEvent): RoomEvent | null {
    // Who asks to be let in is for the host alone.
    if (event.type === 'participant_join_requested') return null;
    const isSaid = event.type === 'segment' || event.type === 'partial_segment';
    return isSaid ? this.#translated(event as SpokenSegment) : event;
  }

  #translated(segment: SpokenSegment): RoomEvent {
    const { provider } = this.#desk;
    const { translation_text, translation_language, translation_is_final, ...said } = segment;
    if (!this.language) return segment;
    const isFinal = segment.type === 'segment';
    const order = isFinal && {
      share_translation_provider: provider,
      share_translation_target_language: this.language,
    };
    if (provider === 'DRAVIK') return { ...said, ...order };
    const text =
      translation_language === this.language
        ? translation_text
        : segment.source_language !== this.language && translateSentence(said.text, this.language);
    return {
      ...said,
      ...order,
      ...(text && {
        translation_text: text,
        translation_language: this.language,
        translation_is_final: translation_is_final ?? isFinal,
      }),
    };
  }
}

/** The transcript so far. Each sentence has the id under which it was said. */
export const heardSoFar = ({ segments }: MeetingContents) =>
  segments.map((segment) => ({ ...segment, id: spokenId(segment.sequence) }));

export const letIn = (participants: readonly MeetingParticipant[]) =>
  participants.filter(({ status }) => status === 'accepted');
