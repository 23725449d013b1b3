import { randomUUID } from 'node:crypto';
import type { Person } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { ClientMessage } from './clientMessages.ts';
import type { RoomFault } from './faults.ts';

type RoomCommand = Extract<
  ClientMessage,
  { type: 'note_create' | 'participant_moderate' | 'summary_updated' }
>;

type RoomEvent = { type: string; [field: string]: unknown };

const refusal = (message: string): RoomEvent => ({ type: 'room_command_error', message });

/** The people and notes of one live meeting. */
export class Room {
  readonly notes: object[] = [];
  readonly #participants: { id: string; status: string; [field: string]: unknown }[] = [];

  /** A guest waits to be let in. */
  admit(displayName: string): RoomEvent {
    const now = serverTime();
    const participant = {
      id: randomUUID(),
      display_name: displayName,
      avatar_url: null,
      join_type: 'share_guest',
      status: 'pending',
      user_id: null,
      accepted_by: null,
      is_creator: false,
      connected: true,
      last_seen_at: now,
      created_at: now,
      updated_at: now,
    };
    this.#participants.push(participant);
    return { type: 'participant_join_requested', participant };
  }

  /** What the room hears after the owner's command. */
  answer(command: RoomCommand, owner: Person, fault: RoomFault | undefined): RoomEvent[] {
    if (fault === 'ignore') return [];
    if (fault === 'refuse') return [refusal('The command was refused.')];
    const events = fault === 'other_note_first' ? [this.#addNote('Mai', 'I agree.', 0)] : [];
    return [...events, this.#obey(command, owner)];
  }

  #obey(command: RoomCommand, owner: Person): RoomEvent {
    if (command.type === 'note_create')
      return this.#addNote(owner.name, command.content, command.elapsed_seconds, owner.id);
    if (command.type === 'summary_updated') return { ...command, type: 'summary_update' };

    const participant = this.#participants.find(({ id }) => id === command.participant_id);
    if (!participant) return refusal('There is no such participant.');
    participant.status = command.action === 'accept' ? 'accepted' : 'rejected';
    participant.accepted_by = owner.id;
    participant.updated_at = serverTime();
    return { type: 'participant_updated', participant };
  }

  #addNote(author: string, content: string, seconds: number, authorId: string | null = null) {
    const note = {
      id: randomUUID(),
      content,
      elapsed_seconds: seconds,
      author_name: author,
      created_by: authorId,
      created_at: serverTime(),
      can_edit: authorId !== null,
      can_delete: authorId !== null,
    };
    this.notes.push(note);
    return { type: 'note_created', note };
  }
}
