import { apiClient } from '../../foundation/api/apiClient';
import type { Clock } from '../../foundation/clock';
import type { MeetingNote, MeetingParticipant } from '../../foundation/records/meeting';
import type { ServerMessage } from '../../meeting_capture/serverMessage';

export type Moderation = 'accept' | 'reject';

/** A new summary, as it is sent to everybody in the room. */
export type MeetingSummaryUpdate = { text: string; updated_at: string | null; language: string };

/** What somebody in a running meeting does for everybody in it. */
export type RoomCommand =
  | { type: 'note_create'; content: string; elapsed_seconds: number }
  | { type: 'participant_moderate'; participant_id: string; action: Moderation }
  | ({ type: 'summary_updated' } & MeetingSummaryUpdate);

/** "unanswered" leaves open whether the room has heard the command. */
type RoomAnswer = 'done' | 'refused' | 'unanswered';

const answersWithinMs = 10_000;

type Question = {
  isAnswer: (event: ServerMessage) => boolean;
  settle: (answer: RoomAnswer) => void;
};

/**
 * Sends commands to the room of a meeting, which tells everybody at once. Where there is no room,
 * plain requests do the same.
 */
export class RoomCommands {
  /** Sends a command. False when it could not be sent. */
  readonly sendMeetingRoomCommand: (command: RoomCommand) => boolean;
  readonly #clock: Clock;
  readonly #questions = new Set<Question>();
  #refusals = 0;

  constructor(send: (command: RoomCommand) => boolean, clock: Clock) {
    this.sendMeetingRoomCommand = send;
    this.#clock = clock;
  }

  /**
   * Sends a command and waits for its answer; null when it could not be sent. Answers name no
   * command, so `isAnswer` must know its own.
   */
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

  /** A refusal names no command. Once there are as many as open questions, all are refused. */
  #assignRefusals() {
    if (this.#refusals < this.#questions.size) return;
    this.#refusals = 0;
    for (const { settle } of this.#questions) settle('refused');
  }

  /** Call it when the line to the room has dropped, as no answer comes on it any more. */
  readonly giveUp = (): void => {
    this.#refusals = 0;
    for (const { settle } of this.#questions) settle('unanswered');
  };
}

export async function createNote(
  notesPath: string,
  note: { content: string; elapsed_seconds: number | null },
): Promise<MeetingNote> {
  return (await apiClient.post<MeetingNote>(notesPath, note)).data;
}

export async function moderate(
  participantPath: string,
  action: Moderation,
): Promise<MeetingParticipant> {
  return (await apiClient.patch<MeetingParticipant>(participantPath, { action })).data;
}
