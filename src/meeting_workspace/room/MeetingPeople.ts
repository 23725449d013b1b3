import type { MeetingParticipant } from '../../foundation/records/meeting';
import { Store } from '../../foundation/stores/Store';
import type { ActionError } from '../desk/ActionError';
import type { DeskContext } from '../desk/DeskContext';
import { PendingIds } from '../desk/PendingIds';
import { moderate, type Moderation } from './roomCommands';
import { ServerRows } from './ServerRows';

/** What a row of theirs shows. The moment of their last sign changes all the time, and doesn't count. */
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
  readonly #actionError: ActionError;

  constructor({ record, actionError }: DeskContext) {
    this.participants = new ServerRows(`${record.path}/participants`, { isSame: looksSame });
    this.#actionError = actionError;
  }

  readonly load = async (): Promise<void> => {
    this.isLoading.set(true);
    // Nobody came here for them: without an answer the list stays as it is.
    await this.participants.load().catch(() => undefined);
    this.isLoading.set(false);
  };

  readonly moderateParticipant = async (id: string, action: Moderation): Promise<void> => {
    if (this.moderating.has(id)) return;
    const path = `${this.participants.path}/${id}`;
    const answer = async () => this.participants.put(await moderate(path, action));
    await this.#actionError.watch(
      () => this.moderating.during(id, answer),
      'Could not update participant.',
    );
  };
}
