import { apiClient } from '../../foundation/api/apiClient';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import type { Recording } from '../../foundation/records/recording';

/** Every document, whatever its state: the server may have read it by the time it is needed. */
export const loadSourceDocuments = async (projectId: string) =>
  (await apiClient.get<ProjectDocument[]>(`/api/v1/projects/${projectId}/documents`)).data;

export const loadSourceRecordings = async (projectId: string) =>
  (await apiClient.get<Recording[]>(`/api/v1/recordings/project/${projectId}`)).data;

export const idsOf = (items: readonly { id: string }[]): string[] => items.map(({ id }) => id);
