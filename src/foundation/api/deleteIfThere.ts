import { apiClient } from './apiClient';
import { httpStatus } from './failures';
import { mayHaveArrived } from './mayHaveArrived';

/**
 * Deletes what an address names. Should the answer get lost, it asks once more: what is gone by then
 * was deleted by the first request, or by somebody else.
 */
export async function deleteIfThere(path: string): Promise<void> {
  const ask = () => apiClient.delete(path);
  try {
    await ask().catch((failure: unknown) => {
      if (!mayHaveArrived(failure)) throw failure;
      return ask();
    });
  } catch (failure) {
    if (httpStatus(failure) !== 404) throw failure;
  }
}
