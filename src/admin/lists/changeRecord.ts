import { writeOrFind } from '../../foundation/api/writeOrFind';
import { holdsFields } from '../../foundation/records/holdsFields';
import { readRow, type ReadRowOptions } from './readRow';

/**
 * Runs a change of a record. Should the answer get lost, the console's list `name` tells whether the
 * record is as `wanted`; nothing more is known then of what the server has answered.
 */
export const changeRecord = <Row extends { id: string }, Answer = unknown>(
  send: () => Promise<Answer>,
  name: string,
  wanted: Partial<Row> & { id: string },
  options: ReadRowOptions,
): Promise<Answer | null> =>
  writeOrFind<Answer | null>(send, async () =>
    holdsFields(await readRow<Row>(name, wanted.id, options), wanted) ? null : undefined,
  );
