import { projectPath } from '../../foundation/api/paths';
import type { ProjectDocument } from '../../foundation/records/projectDocument';

export const documentsPath = (projectId: string) => `${projectPath(projectId)}/documents`;

/** Still being read or indexed. One that can't be read stays as it is. */
export const isDocumentPending = ({
  ingestion_status: ingestion,
  vector_status: vector,
}: ProjectDocument): boolean =>
  ingestion === 'pending' ||
  ingestion === 'processing' ||
  (ingestion === 'done' && (vector === 'queued' || vector === 'processing'));
