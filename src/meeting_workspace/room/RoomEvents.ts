import { isRecord } from '../../foundation/isRecord';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { ServerMessage } from '../../meeting_capture/serverMessage';
import type { DeskContext } from '../desk/DeskContext';
import type { MeetingNotes } from './MeetingNotes';
import type { MeetingPeople } from './MeetingPeople';

type RoomParts = DeskContext & { people: MeetingPeople; notes: MeetingNotes };

/** A row of the server's if it has an id; the room sends whole ones. */
const withId = <Row extends { id: string }>(value: unknown): Row | null =>
  isRecord(value) && typeof value.id === 'string' && value.id ? (value as Row) : null;

const textOr = <Other>(value: unknown, other: Other) => (typeof value === 'string' ? value : other);

/** Applies what happens in the room of a running meeting. */
export class RoomEvents {
  readonly #parts: RoomParts;

  constructor(parts: RoomParts) {
    this.#parts = parts;
  }

  /** Takes an event from the user's own session, or from the feed of somebody else's meeting. */
  readonly hear = (event: ServerMessage): void => {
    const { record, people, notes, actionError, commands } = this.#parts;
    const recording = record.getSnapshot();
    switch (event.type) {
      case 'owner_connection': {
        const { live_owner_connected: isConnected, recording_id: id } = event;
        const isThisOne = !id || id === recording?.id;
        if (recording && isThisOne && typeof isConnected === 'boolean') {
          record.take({ ...recording, live_owner_connected: isConnected });
        }
        break;
      }
      case 'participant_join_requested':
      case 'participant_joined':
      case 'participant_left':
      case 'participant_updated': {
        const participant = withId<MeetingParticipant>(event.participant);
        if (participant) people.participants.put(participant);
        break;
      }
      case 'note_created':
        if (withId(event.note)) void notes.refresh();
        break;
      case 'summary_update':
        if (recording) {
          record.take({
            ...recording,
            meeting_summary: textOr(event.text, ''),
            meeting_summary_language: textOr(event.language, recording.meeting_summary_language),
            last_summary_at: textOr(event.updated_at, recording.last_summary_at),
          });
        }
        break;
      case 'room_command_error':
        actionError.set(textOr(event.message, '') || 'Could not update the live meeting.');
        break;
    }
    commands.hear(event);
  };

  /** Takes an event from the user's own session. */
  readonly hearOwn = (event: ServerMessage): void => {
    const { people, notes, commands } = this.#parts;
    this.hear(event);
    if (event.type !== 'owner_connection') return;
    if (event.live_owner_connected !== true) return commands.giveUp();
    // The host is back, and the room doesn't repeat what has happened meanwhile.
    void people.load();
    void notes.refresh();
  };
}
