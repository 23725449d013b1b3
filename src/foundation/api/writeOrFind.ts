import { mayHaveArrived } from './mayHaveArrived';

/**
 * Runs a write. Should its answer get lost, `find` looks for what it was to bring about; only when
 * that isn't there, or can't be read, has the write failed.
 */
export async function writeOrFind<Result>(
  write: () => Promise<Result>,
  find: () => Promise<Result | undefined>,
): Promise<Result> {
  try {
    return await write();
  } catch (failure) {
    const found = mayHaveArrived(failure) ? await find().catch(() => undefined) : undefined;
    if (found === undefined) throw failure;
    return found;
  }
}
