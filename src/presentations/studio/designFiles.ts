/*
 * Asks the backend for a design's page as text, or for its archive as a blob that is saved under a
 * name made of title and UTC day; a failure of either request reaches the caller.
 */
import { apiClient } from '../../foundation/api/apiClient';
import { slowLimits, writingLimits } from '../../foundation/api/timeLimits';
import { utcDayStamp } from '../../foundation/format/utcDayStamp';
import { saveBlob } from '../../foundation/phone/saveBlob';
import type { Design } from '../../foundation/records/presentation';
import { sanitizeFileName } from '../../foundation/sources/documentFiles';

/** Without a screen it is the design's first. */
export const loadScreenHtml = async (designId: string, screenId: string): Promise<string> => {
  // An empty id goes out as null, not as the name of a screen.
  const params = { screen_id: screenId || null };
  const path = `/api/v1/projects/designs/${encodeURIComponent(designId)}/html`;
  return (
    (await apiClient.get<{ html?: string | null }>(path, { ...slowLimits, params })).data.html ?? ''
  );
};

/** All screens of a design as one archive. */
export async function saveDesignZip({ id, title }: Design): Promise<void> {
  const path = `/api/v1/projects/designs/${encodeURIComponent(id)}/download`;
  const { data } = await apiClient.get<Blob>(path, { ...writingLimits, responseType: 'blob' });
  const name = `${sanitizeFileName(title, 'project-design')}_${utcDayStamp()}.zip`;
  // Wrapped anew, so that the file counts as a zip whatever type the response carried.
  await saveBlob(new Blob([data], { type: 'application/zip' }), name);
}
