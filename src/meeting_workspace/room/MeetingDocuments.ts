import { deleteIfThere } from '../../foundation/api/deleteIfThere';
import type { MeetingDocument } from '../../foundation/records/meeting';
import type { ActionError } from '../desk/ActionError';
import type { DeskContext } from '../desk/DeskContext';
import { PendingIds } from '../desk/PendingIds';
import { ServerRows } from './ServerRows';

export class MeetingDocuments {
  readonly documents: ServerRows<MeetingDocument>;
  readonly deleting = new PendingIds<string>();
  readonly #actionError: ActionError;

  constructor({ record, actionError }: DeskContext) {
    this.documents = new ServerRows(`${record.path}/documents`);
    this.#actionError = actionError;
  }

  readonly deleteMeetingDocument = async (id: string): Promise<void> => {
    if (this.deleting.has(id)) return;
    const remove = async () => {
      await deleteIfThere(`${this.documents.path}/${encodeURIComponent(id)}`);
      this.documents.drop(id);
    };
    await this.#actionError.watch(
      () => this.deleting.during(id, remove),
      'Could not delete meeting document.',
    );
  };
}
