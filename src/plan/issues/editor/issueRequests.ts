import { apiClient } from '../../../foundation/api/apiClient';
import { httpStatus } from '../../../foundation/api/failures';
import { mayHaveArrived } from '../../../foundation/api/mayHaveArrived';
import { turnLimits } from '../../../foundation/api/turnLimits';
import { newId } from '../../../foundation/ids';
import type { Issue } from '../../../foundation/records/issue';
import { isAlike, mergeUnlessClash } from '../../../foundation/stores/mergeChanges';
import type { WrittenForm } from '../../rules/FormWrites';
import { changedFields, draftOfIssue, type IssueDraft } from './issueDraft';

export type WrittenIssue = WrittenForm<Issue, IssueDraft>;

/** How the editor reaches the issues at `path`. */
export function issueRequests(path: string) {
  const pathOf = ({ id }: Issue) => `${path}/${encodeURIComponent(id)}`;

  const read = async (issue: Issue): Promise<Issue> =>
    (await apiClient.get<Issue>(pathOf(issue), { ...turnLimits, fresh: true })).data;

  /** Makes an issue, or changes it, though colleagues have changed other fields or the answer gets lost. */
  async function send({ record, opened, form }: WrittenIssue, requestId: string): Promise<Issue> {
    const values = { ...form, title: form.title.trim() };
    if (!record) {
      const body = { ...values, request_id: requestId };
      return (await apiClient.post<Issue>(path, body, turnLimits)).data;
    }
    const body = {
      ...changedFields(values, opened),
      expected_revision: record.revision,
      request_id: requestId,
    };
    try {
      return (await apiClient.patch<Issue>(pathOf(record), body, turnLimits)).data;
    } catch (failure) {
      const isConflict = httpStatus(failure) === 409;
      if (!isConflict && !mayHaveArrived(failure)) throw failure;
      const latest = await read(record).catch(() => null);
      if (!latest) throw failure;
      const theirs = draftOfIssue(latest);
      const merged = mergeUnlessClash({ bases: [opened], mine: values, theirs });
      if (!merged) throw failure;
      if (isAlike(merged, theirs)) return latest;
      if (!isConflict || latest.revision === record.revision) throw failure;
      return send({ record: latest, opened: theirs, form: merged }, newId());
    }
  }

  return { read, send };
}
