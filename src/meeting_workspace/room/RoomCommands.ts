import { apiClient } from '../../foundation/api/apiClient';
import { turnLimits } from '../../foundation/api/turnLimits';
import type { Clock } from '../../foundation/clock';
import type { MeetingNote, MeetingParticipant } from '../../foundation/records/meeting';
import type { ServerMessage } from '../../meeting_capture/serverMessage';

export type Moderation = 'accept' | 'reject';

/** The new summary as it travels through the room. */
export type MeetingSummaryUpdate = { text: string; updated_at: string | null; language: string };

/** What somebody in a running meeting does for everybody in it. */
export type RoomCommand =
  | { type: 'note_create'; content: string; elapsed_seconds: number }
  | { type: 'participant_moderate'; participant_id: string; action: Moderation }
  | ({ type: 'summary_updated' } & MeetingSummaryUpdate);

/** "unanswered" may mean either: the room has heard the command, or it has not. */
export type RoomAnswer = 'done' | 'refused' | 'unanswered';

const answersWithinMs = 10_000;

type Question = {
  isAnswer: (event: ServerMessage) => boolean;
  settle: (answer: RoomAnswer) => void;
};

/**
 * The one way out for what is done in the room of a meeting. Only the room tells the others at once;
 * where there is none, plain requests do the same.
 */
export class RoomCommands {
  /** Whether the command has left. */
  readonly sendMeetingRoomCommand: (command: RoomCommand) => boolean;
  readonly #clock: Clock;
  readonly #questions = new Set<Question>();
  #refusals = 0;

  constructor(send: (command: RoomCommand) => boolean, clock: Clock) {
    this.sendMeetingRoomCommand = send;
    this.#clock = clock;
  }

  /** Null when the command has not left. The room's answers name no command, so each knows its own. */
  ask(command: RoomCommand, isAnswer: Question['isAnswer']): Promise<RoomAnswer> | null {
    if (!this.sendMeetingRoomCommand(command)) return null;
    return new Promise((resolve) => {
      const stopWaiting = this.#clock.after(answersWithinMs, () => question.settle('unanswered'));
      const question: Question = {
        isAnswer,
        settle: (answer) => {
          this.#questions.delete(question);
          stopWaiting();
          resolve(answer);
          this.#assignRefusals();
        },
      };
      this.#questions.add(question);
    });
  }

  readonly hear = (event: ServerMessage): void => {
    if (event.type === 'room_command_error') this.#refusals += 1;
    for (const { isAnswer, settle } of this.#questions) if (isAnswer(event)) settle('done');
    this.#assignRefusals();
  };

  /** A refusal names no command. Whose it is shows when the others have their answers. */
  #assignRefusals() {
    if (this.#refusals < this.#questions.size) return;
    this.#refusals = 0;
    for (const { settle } of this.#questions) settle('refused');
  }

  /** The line to the room has dropped: no answer comes on it any more. */
  readonly giveUp = (): void => {
    this.#refusals = 0;
    for (const { settle } of this.#questions) settle('unanswered');
  };
}

export async function createNote(
  notesPath: string,
  note: { content: string; elapsed_seconds: number | null },
): Promise<MeetingNote> {
  return (await apiClient.post<MeetingNote>(notesPath, note, turnLimits)).data;
}

export async function moderate(
  participantPath: string,
  action: Moderation,
): Promise<MeetingParticipant> {
  return (await apiClient.patch<MeetingParticipant>(participantPath, { action }, turnLimits)).data;
}
