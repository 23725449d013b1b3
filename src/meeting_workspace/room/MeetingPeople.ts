import { isRecord } from '../../foundation/isRecord';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import { Store } from '../../foundation/stores/Store';
import type { DeskContext } from '../desk/DeskContext';
import { PendingIds } from '../desk/PendingIds';
import { moderate, type Moderation } from './RoomCommands';
import { ServerRows } from './ServerRows';

const notUpdated = 'Could not update participant.';

/** The fields that a participant's row shows. `last_seen_at` changes too often to count. */
const shownFields = [
  'id',
  'display_name',
  'join_type',
  'status',
  'user_id',
  'avatar_url',
  'accepted_by',
  'is_creator',
  'created_at',
] as const satisfies readonly (keyof MeetingParticipant)[];

const looksSame = (one: MeetingParticipant, other: MeetingParticipant): boolean =>
  shownFields.every((field) => one[field] === other[field]) &&
  Boolean(one.connected) === Boolean(other.connected) &&
  Boolean(one.last_seen_at) === Boolean(other.last_seen_at);

/** Who is in the room of a meeting, or was. */
export class MeetingPeople {
  readonly participants: ServerRows<MeetingParticipant>;
  readonly isLoading = new Store(false);
  /** Waiting guests whose answer is on its way, by id. */
  readonly moderating = new PendingIds<string>();
  readonly #context: DeskContext;

  constructor(context: DeskContext) {
    const path = `${context.record.path}/participants`;
    this.participants = new ServerRows(path, { isSame: looksSame });
    this.#context = context;
  }

  readonly load = async (): Promise<void> => {
    this.isLoading.set(true);
    // Nobody opens a meeting for its participants: after a failure the list stays as it is.
    await this.participants.load().catch(() => undefined);
    this.isLoading.set(false);
  };

  readonly moderateParticipant = async (id: string, action: Moderation): Promise<void> => {
    if (this.moderating.has(id)) return;
    await this.#context.actionError.watch(
      () => this.moderating.during(id, () => this.#moderate(id, action)),
      notUpdated,
    );
  };

  async #moderate(id: string, action: Moderation): Promise<void> {
    const answer = this.#context.commands.ask(
      { type: 'participant_moderate', participant_id: id, action },
      ({ type, participant }) =>
        type === 'participant_updated' && isRecord(participant) && participant.id === id,
    );
    if (answer === null) {
      this.participants.put(
        await moderate(`${this.participants.path}/${encodeURIComponent(id)}`, action),
      );
    } else if ((await answer) === 'unanswered') {
      // No answer came, but the guest may have been let in: the list tells.
      await this.load();
      const isWaiting = ({ id: other, status }: MeetingParticipant) =>
        other === id && status === 'pending';
      if (this.participants.getSnapshot().some(isWaiting)) throw new Error(notUpdated);
    }
  }

  /** Marks everybody as gone once the room is closed. */
  readonly sendHome = (): void => {
    for (const participant of this.participants.getSnapshot()) {
      if (participant.connected) this.participants.put({ ...participant, connected: false });
    }
  };
}
