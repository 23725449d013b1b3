import { ApiFailure } from './failures';
import { mayHaveArrived } from './mayHaveArrived';

/** The answer to a write was lost, and nobody can tell whether it has arrived. */
export class WriteInDoubt extends ApiFailure {
  constructor(failure: unknown) {
    const { message, response } = failure as Partial<ApiFailure>;
    super(message ?? '', response);
  }
}

/**
 * Runs a write. Should its answer get lost, `find` looks for what it was to bring about: when that
 * isn't there, the write has failed, and when it can't be seen, the write is in doubt.
 */
export async function writeOrFind<Result>(
  write: () => Promise<Result>,
  find: () => Promise<Result | undefined>,
): Promise<Result> {
  try {
    return await write();
  } catch (failure) {
    if (!mayHaveArrived(failure)) throw failure;
    const found = await find().catch(() => {
      throw new WriteInDoubt(failure);
    });
    if (found === undefined) throw failure;
    return found;
  }
}
