import { apiClient } from './apiClient';
import { httpStatus } from './failures';
import { turnLimits } from './turnLimits';

/** What is gone already was deleted by somebody else, or by a request whose answer was lost. */
export async function deleteIfThere(path: string): Promise<void> {
  try {
    await apiClient.delete(path, turnLimits);
  } catch (failure) {
    if (httpStatus(failure) !== 404) throw failure;
  }
}
