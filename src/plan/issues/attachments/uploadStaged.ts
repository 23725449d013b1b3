import { postForm } from '../../../foundation/api/postForm';

/**
 * Sends a file that waits on the server for its comment, and gives its id there. Sent again under the
 * same `requestId`, it is still one file.
 */
export async function uploadStaged(path: string, file: File, requestId: string): Promise<string> {
  const form = new FormData();
  form.append('file', file);
  form.append('staged', 'true');
  form.append('request_id', requestId);
  return (await postForm<{ id: string }>(path, form)).data.id;
}
