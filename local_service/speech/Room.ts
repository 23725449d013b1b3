/*
 * Keeps track of who is in a live meeting and passes events on to them. Members are lines that
 * belong to a person and may send commands through `obey`; guests are bare callbacks that only
 * listen. Presence is kept in the participants of the shared contents, not on the lines, so one
 * person may hold several. Participants and notes are stored before anybody is told of them.
 */
import type { MeetingParticipant } from '../../src/foundation/records/meeting.ts';
import { isHost } from '../meeting/host.ts';
import { newNote, noteFor } from '../meeting/noteFor.ts';
import { decide, memberIn, newGuest } from '../meeting/participant.ts';
import type { Meeting, MeetingContents, Person, StoredNote } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { RoomCommand } from './clientMessages.ts';
import type { RoomFault } from './faults.ts';

export type RoomEvent = { type: string; [field: string]: unknown };

/** One open line into the room. */
export type Member = {
  person: Person;
  say: (event: RoomEvent) => void;
  /** Another line has taken the place of this one. */
  dismiss?: () => void;
};

/** The people of one live meeting: what one of them does, all of them hear. */
export class Room {
  readonly #meeting: Meeting;
  readonly #contents: MeetingContents;
  readonly #members = new Set<Member>();
  readonly #guests = new Set<(event: RoomEvent) => void>();

  constructor(meeting: Meeting, contents: MeetingContents) {
    this.#meeting = meeting;
    this.#contents = contents;
  }

  join(member: Member) {
    // Seen before the line is added, so it doesn't hear its own arrival. A second line of somebody
    // already connected causes no event.
    this.see(member.person, { connected: true });
    this.#members.add(member);
  }

  leave(member: Member) {
    // Removed first, so that only other lines count: with two open, the person is shown as gone
    // when the second one closes.
    this.#members.delete(member);
    const isStillThere = [...this.#members].some(({ person }) => person.id === member.person.id);
    if (!isStillThere) this.see(member.person, { connected: false });
  }

  /** All hear when somebody comes or goes. */
  see(person: Person, { connected }: { connected: boolean }) {
    this.seeGuest(this.#participantOf(person), { connected });
  }

  seeGuest(participant: MeetingParticipant, { connected }: { connected: boolean }) {
    if (participant.connected === connected) return;
    Object.assign(participant, { connected, last_seen_at: serverTime() });
    this.tell({ type: connected ? 'participant_joined' : 'participant_left', participant });
  }

  #participantOf(person: Person): MeetingParticipant {
    const { participants } = this.#contents;
    const known = participants.find(({ user_id: id }) => id === person.id);
    if (known) return known;
    // Leaving only clears `connected`, so whoever returns is found above and isn't entered twice.
    const participant = memberIn(this.#meeting, person);
    participants.push(participant);
    return participant;
  }

  /** Guests hear all that is told to everybody, until they call what this returns. */
  listen(guest: (event: RoomEvent) => void): () => void {
    this.#guests.add(guest);
    return () => this.#guests.delete(guest);
  }

  /**
   * `except` holds back one member's line, never a guest; null or nothing leaves nobody out.
   */
  tell(event: RoomEvent, { except }: { except?: Member | null } = {}) {
    for (const guest of this.#guests) guest(event);
    for (const member of this.#members) if (member !== except) member.say(event);
  }

  /** Each reader hears what they may do with it. */
  tellNote(note: StoredNote) {
    // Goes past `tell`, as the note differs by reader; guests therefore get no notes.
    for (const { person, say } of this.#members)
      say({ type: 'note_created', note: noteFor(person, note, this.#meeting) });
  }

  /** A guest waits to be let in. */
  admit(displayName: string, { connected = true } = {}): MeetingParticipant {
    // `connected` stands last to win over the new guest's own value. Once it is true, a later
    // `seeGuest` with true tells nothing, as nothing has changed.
    const participant = { ...newGuest(displayName), connected };
    this.#contents.participants.push(participant);
    this.tell({ type: 'participant_join_requested', participant });
    return participant;
  }

  obey(command: RoomCommand, sender: Member, fault: RoomFault | undefined) {
    if (fault === 'ignore') return;
    // The command is still carried out after this, so its sender hears of somebody else's note
    // before their own.
    if (fault === 'other_note_first')
      this.addNote({ id: 'mai', name: 'Mai' }, { content: 'I agree.', elapsed_seconds: 0 });
    const refusal =
      fault === 'refuse' ? 'The command was refused.' : this.#carryOut(command, sender);
    if (refusal) sender.say({ type: 'room_command_error', message: refusal });
  }

  /** Does as asked, or tells why not. */
  #carryOut(command: RoomCommand, { person }: Member): string | null {
    if (command.type === 'note_create') {
      const { content, elapsed_seconds } = command;
      this.addNote(person, { content, elapsed_seconds });
      return null;
    }
    // Stands below the notes, which any member may write; moderating and the summary are the
    // host's alone.
    if (!isHost(this.#meeting, person)) return 'Only the host of this meeting may do this.';
    if (command.type === 'summary_updated') {
      // `type` must follow the spread, or the command's own `summary_updated` would go out. The
      // sender hears it too.
      this.tell({ ...command, type: 'summary_update' });
      return null;
    }
    const { participants } = this.#contents;
    const participant = participants.find(({ id }) => id === command.participant_id);
    if (!participant) return 'This guest has gone.';
    decide(participant, command.action, person);
    this.tell({ type: 'participant_updated', participant });
    return null;
  }

  addNote(...note: Parameters<typeof newNote>) {
    const added = newNote(...note);
    this.#contents.notes.push(added);
    this.tellNote(added);
  }
}
