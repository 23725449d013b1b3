import { httpStatus } from '../../foundation/api/failures';
import { mayHaveArrived } from '../../foundation/api/mayHaveArrived';
import { isSameData } from '../../foundation/stores/isSameData';
import { mergeChanges } from '../../foundation/stores/mergeChanges';
import { type RequestId, stableRequestId } from './stableRequestId';

/** A form and what it changes. */
export type WrittenForm<Stored, Form> = {
  /** Null while it is still to be made. */
  record: Stored | null;
  /** The form before anything was filled in. */
  opened: Form;
  form: Form;
};

/** Sends a form, and gives the record that comes of it. */
type Send<Stored, Form> = (
  written: WrittenForm<Stored, Form>,
  requestId: string,
) => Promise<Stored>;

/**
 * The writes of one form, whose answers may get lost. The server does a write once that comes again under
 * its id. So a form that was changed after a lost answer first repeats that write, and then changes what
 * it has made.
 */
export class FormWrites<Stored, Form> {
  #request: RequestId | null = null;
  /** Nobody knows whether it has arrived. */
  #lost: WrittenForm<Stored, Form> | null = null;

  readonly send = async (
    { record, opened, form }: WrittenForm<Stored, Form>,
    send: Send<Stored, Form>,
  ): Promise<Stored> => {
    const written = { record, opened, form };
    this.#request = stableRequestId(this.#request, written);
    try {
      const stored = await send(written, this.#request.id);
      this.forget();
      return stored;
    } catch (failure) {
      if (mayHaveArrived(failure)) this.#lost = written;
      // What could not even leave this time may have arrived the first time.
      else if (httpStatus(failure) !== undefined) this.#lost = null;
      throw failure;
    }
  };

  /** Repeats a lost write, if the form was changed since. Gives the form over what that has made. */
  readonly settle = async (
    written: WrittenForm<Stored, Form>,
    send: Send<Stored, Form>,
    formOf: (record: Stored) => Form,
  ): Promise<WrittenForm<Stored, Form>> => {
    const lost = this.#lost;
    if (!lost || isSameData(lost.form, written.form)) return written;
    try {
      const record = await this.send(lost, send);
      const theirs = formOf(record);
      const bases = [lost.opened, lost.form];
      const form = mergeChanges({ bases, mine: written.form, theirs });
      return { record, opened: theirs, form };
    } catch (failure) {
      if (this.#lost) throw failure;
      // The server refuses it now: it never arrived.
      return written;
    }
  };

  readonly forget = (): void => {
    this.#request = null;
    this.#lost = null;
  };
}
