import { isRecord } from '../../foundation/isRecord';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { ServerMessage } from '../../meeting_capture/serverMessage';
import type { MeetingDesk } from '../desk/MeetingDesk';

type RoomParts = Pick<MeetingDesk, 'record' | 'people' | 'notes' | 'actionError' | 'commands'>;

/** A record of the server's with its id; the room sends whole ones. */
const withId = <Row extends { id: string }>(value: unknown): Row | null =>
  isRecord(value) && typeof value.id === 'string' && value.id ? (value as Row) : null;

const textOr = <Other>(value: unknown, other: Other) => (typeof value === 'string' ? value : other);

/** Takes in what happens in the room of a running meeting, whoever it is heard from. */
export function handleRoomEvent(
  { record, people, notes, actionError, commands }: RoomParts,
  event: ServerMessage,
): void {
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
}
