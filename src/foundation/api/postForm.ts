import { apiClient } from './apiClient';
import { ApiFailure } from './failures';
import type { ApiAnswer, RequestOptions } from './transport';

const longestPauseMs = 60_000;

type UploadOptions = {
  onProgress?: RequestOptions['onUploadProgress'];
  /** For a server that does more with a file than keep it before it answers. */
  patienceMs?: number;
};

/** Runs an upload. That may take as long as it moves; once it stands still, it has failed. */
export async function whileItMoves<Answer>(
  upload: (options: RequestOptions) => Promise<Answer>,
  { onProgress, patienceMs = longestPauseMs }: UploadOptions = {},
): Promise<Answer> {
  const stalled = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const goOnWaiting = () => {
    clearTimeout(timer);
    timer = setTimeout(() => stalled.abort(), patienceMs);
  };
  goOnWaiting();
  try {
    return await upload({
      signal: stalled.signal,
      onUploadProgress: (progress) => {
        goOnWaiting();
        onProgress?.(progress);
      },
    });
  } catch (failure) {
    // Thrown on, the cancelled request would count as given up by the user, who would be told nothing.
    throw stalled.signal.aborted ? new ApiFailure('The upload stands still.') : failure;
  } finally {
    clearTimeout(timer);
  }
}

/** Sends files to the backend. */
export const postForm = <Data>(
  path: string,
  form: FormData,
  options: UploadOptions = {},
): Promise<ApiAnswer<Data>> =>
  whileItMoves((moving) => apiClient.post<Data>(path, form, moving), options);
