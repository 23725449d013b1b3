import { apiClient } from './apiClient';
import { ApiFailure } from './failures';
import type { ApiAnswer } from './transport';

const longestPauseMs = 60_000;

/** Sends files. That may take as long as it moves; once it stands still for a minute, it has failed. */
export async function postForm<Data>(path: string, form: FormData): Promise<ApiAnswer<Data>> {
  const stalled = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const goOnWaiting = () => {
    clearTimeout(timer);
    timer = setTimeout(() => stalled.abort(), longestPauseMs);
  };
  goOnWaiting();
  try {
    const options = { signal: stalled.signal, onUploadProgress: goOnWaiting };
    return await apiClient.post<Data>(path, form, options);
  } catch (failure) {
    // A request that was cancelled would count as given up by the user.
    throw stalled.signal.aborted ? new ApiFailure('The upload stands still.') : failure;
  } finally {
    clearTimeout(timer);
  }
}
