import { apiClient } from '../../../foundation/api/apiClient';
import { httpStatus } from '../../../foundation/api/failures';
import { mayHaveArrived } from '../../../foundation/api/mayHaveArrived';
import { newId } from '../../../foundation/ids';
import type { Issue } from '../../../foundation/records/issue';
import { isSameData } from '../../../foundation/stores/isSameData';
import { changesLeft } from '../../rules/changesLeft';
import type { WrittenForm } from '../../rules/FormWrites';
import { changedFields, type IssueDraft } from './issueDraft';

export type WrittenIssue = WrittenForm<Issue, IssueDraft>;

/** How the issues at `path` are written. */
export function issueRequests(path: string) {
  const pathOf = ({ id }: Issue) => `${path}/${encodeURIComponent(id)}`;

  const read = async (issue: Issue): Promise<Issue> =>
    (await apiClient.get<Issue>(pathOf(issue), { fresh: true })).data;

  /** Changes an issue, though colleagues have changed other fields of it or the answer gets lost. */
  async function change(issue: Issue, fields: Partial<Issue>, requestId: string): Promise<Issue> {
    const { revision } = issue;
    const body = { ...fields, expected_revision: revision, request_id: requestId };
    try {
      return (await apiClient.patch<Issue>(pathOf(issue), body)).data;
    } catch (failure) {
      const isConflict = httpStatus(failure) === 409;
      if (!isConflict && !mayHaveArrived(failure)) throw failure;
      const latest = await read(issue).catch(() => null);
      const left = latest && changesLeft(issue, fields, latest);
      if (!latest || !left) throw failure;
      if (isSameData(left, {})) return latest;
      if (!isConflict || latest.revision === revision) throw failure;
      return change(latest, left, newId());
    }
  }

  /** Sends what the editor holds. */
  async function send({ record, opened, form }: WrittenIssue, requestId: string): Promise<Issue> {
    const values = { ...form, title: form.title.trim() };
    if (record) return change(record, changedFields(values, opened), requestId);
    const body = { ...values, request_id: requestId };
    return (await apiClient.post<Issue>(path, body)).data;
  }

  return { read, change, send };
}
