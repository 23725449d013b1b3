/*
 * Lets the user edit a meeting's name as a draft and saves it to the shared record. The state goes
 * from shown to editing to saving, then back to shown on success or to editing on failure.
 */
import { Store } from '../../foundation/stores/Store';
import { patchProjectMeeting } from '../../foundation/stores/projectMeetings';
import type { ActionError } from '../desk/ActionError';
import type { DeskContext } from '../desk/DeskContext';
import type { MeetingRecord } from '../desk/MeetingRecord';

/** Renames a meeting, and holds the new name while it is being written. */
export class MeetingTitle {
  readonly state = new Store<'shown' | 'editing' | 'saving'>('shown');
  readonly draft = new Store('');
  readonly #record: MeetingRecord;
  readonly #actionError: ActionError;

  constructor({ record, actionError }: DeskContext) {
    this.#record = record;
    this.#actionError = actionError;
  }

  readonly startRename = (): void => {
    this.draft.set(this.#record.getSnapshot()?.name ?? '');
    this.state.set('editing');
  };

  readonly cancelRename = (): void => {
    // A rename that is already being saved can't be cancelled.
    if (this.state.getSnapshot() === 'editing') this.state.set('shown');
  };

  readonly renameMeeting = async (): Promise<void> => {
    const name = this.draft.getSnapshot().trim();
    if (this.state.getSnapshot() !== 'editing') return;
    // A blank or unchanged name closes the field without a request.
    if (!name || name === this.#record.getSnapshot()?.name) return this.cancelRename();
    this.state.set('saving');
    const isSaved = await this.#actionError.watch(async () => {
      // The project's list takes its values from the saved record, not from the draft.
      const saved = await this.#record.change('name', () => ({ name }));
      const { id, project_id: projectId, updated_at } = saved;
      patchProjectMeeting(projectId, id, { name: saved.name, updated_at });
    }, 'Could not update meeting name.');
    // The draft is untouched by a failure, so the user can try again.
    this.state.set(isSaved ? 'shown' : 'editing');
  };
}
