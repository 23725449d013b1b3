import { apiClient } from '../../../foundation/api/apiClient';
import { httpStatus } from '../../../foundation/api/failures';

/** Files on the server that wait for their comment; `path` is that of the attachments. */

/** Gives the file's id there. Sent again under the same `requestId`, it is still one file. */
export async function uploadStaged(path: string, file: File, requestId: string): Promise<string> {
  const form = new FormData();
  form.append('file', file);
  form.append('staged', 'true');
  form.append('request_id', requestId);
  return (await apiClient.post<{ id: string }>(path, form)).data.id;
}

export async function deleteStaged(path: string, attachmentId: string): Promise<void> {
  try {
    await apiClient.delete(`${path}/${attachmentId}`);
  } catch (failure) {
    // The server may have cleared away what waited for too long.
    if (httpStatus(failure) !== 404) throw failure;
  }
}
