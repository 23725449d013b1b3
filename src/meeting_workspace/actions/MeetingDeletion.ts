import { deleteIfThere } from '../../foundation/api/deleteIfThere';
import { Store } from '../../foundation/stores/Store';
import { removeProjectMeeting } from '../../foundation/stores/projectMeetings';
import type { DeskContext } from '../desk/DeskContext';

const noticeShownMs = 900;

/** Deletes a meeting: asks first, and tells when it is gone. */
export class MeetingDeletion {
  /** "deleted" is shown until the screen closes. */
  readonly state = new Store<'none' | 'confirming' | 'deleting' | 'deleted'>('none');
  readonly #context: DeskContext;
  readonly #onDeleted: () => void;
  #isDisposed = false;
  #stopWaiting = () => {};

  /** `onDeleted` is called when the user has read that the meeting is gone. */
  constructor(context: DeskContext, onDeleted: () => void) {
    this.#context = context;
    this.#onDeleted = onDeleted;
  }

  readonly requestDelete = (): void => {
    const { facts, actionError } = this.#context;
    if (!facts.getSnapshot().canDelete || this.state.getSnapshot() !== 'none') return;
    actionError.clear();
    this.state.set('confirming');
  };

  readonly cancelDelete = (): void => {
    if (this.state.getSnapshot() === 'confirming') this.state.set('none');
  };

  readonly deleteMeeting = async (): Promise<void> => {
    const { record, facts, actionError, clock } = this.#context;
    if (!facts.getSnapshot().canDelete || this.state.getSnapshot() !== 'confirming') return;
    this.state.set('deleting');
    const isDeleted = await actionError.watch(
      () => deleteIfThere(record.path),
      'Could not delete meeting.',
    );
    if (!isDeleted) return this.state.set('confirming');
    const { project_id: projectId, id } = record.getSnapshot() ?? {};
    if (projectId && id) removeProjectMeeting(projectId, id);
    this.state.set('deleted');
    if (!this.#isDisposed) this.#stopWaiting = clock.after(noticeShownMs, this.#onDeleted);
  };

  /** A user who has left the screen by now must not be sent to the list of meetings. */
  readonly dispose = (): void => {
    this.#isDisposed = true;
    this.#stopWaiting();
  };
}
