import { apiClient } from '../../foundation/api/apiClient';
import { projectMeetingsPath, projectPath } from '../../foundation/api/paths';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import type { Recording } from '../../foundation/records/recording';

/** Every document, whatever its state: the server may have read it by the time it is needed. */
export const loadSourceDocuments = async (projectId: string) =>
  (await apiClient.get<ProjectDocument[]>(`${projectPath(projectId)}/documents`, { fresh: true }))
    .data;

export const loadSourceRecordings = async (projectId: string) =>
  (await apiClient.get<Recording[]>(projectMeetingsPath(projectId), { fresh: true })).data;

export const idsOf = (items: readonly { id: string }[]): string[] => items.map(({ id }) => id);
