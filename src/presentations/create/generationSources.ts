import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import { isRecord } from '../../foundation/isRecord';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import type { Recording } from '../../foundation/records/recording';

/** A network's own sign-in answer comes as a success, too: it is neither a list nor what was ordered. */
export async function loadRows<Row>(path: string): Promise<Row[]> {
  const { data } = await apiClient.get<Row[]>(path);
  if (!Array.isArray(data)) throw new ApiFailure('The answer is no list.');
  return data;
}

export function readOrdered<Item extends { id: string }>(answer: Item): Item {
  if (!isRecord(answer) || !answer.id) throw new ApiFailure('The answer is not what was ordered.');
  return answer;
}

/** Every document, whatever its state: the server may have read it by the time it is needed. */
export const loadSourceDocuments = (projectId: string) =>
  loadRows<ProjectDocument>(`/api/v1/projects/${projectId}/documents`);

export const loadSourceRecordings = (projectId: string) =>
  loadRows<Recording>(`/api/v1/recordings/project/${projectId}`);

export const idsOf = (items: readonly { id: string }[]): string[] => items.map(({ id }) => id);
