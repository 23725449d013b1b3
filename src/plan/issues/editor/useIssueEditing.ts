import { useRef, useState } from 'react';
import { apiClient } from '../../../foundation/api/apiClient';
import { httpStatus } from '../../../foundation/api/failures';
import type { Issue } from '../../../foundation/records/issue';
import { isSameData } from '../../../foundation/stores/isSameData';
import { type RequestId, stableRequestId } from '../../rules/stableRequestId';
import { usePlan } from '../../state/PlanContext';
import { issueProblem } from '../texts/issueErrorMessage';
import type { IssueTextKey } from '../texts/issueTexts';
import { changedFields, draftOfIssue, type IssueDraft } from './issueDraft';

/** The form of an issue, from its first letter to the server's answer. Without `issue` it makes one. */
export function useIssueEditing(issue: Issue | undefined, onSaved: (issue: Issue) => void) {
  const path = `/api/v1/projects/${usePlan().projectId}/issues`;
  /** What the changes are made to. */
  const [base, setBase] = useState(() => ({
    draft: draftOfIssue(issue),
    revision: issue?.revision,
  }));
  const [draft, setDraft] = useState(base.draft);
  const [isSaving, setSaving] = useState(false);
  const [problem, setProblem] = useState<IssueTextKey | null>(null);
  /** Somebody else was faster. */
  const [isOutdated, setOutdated] = useState(false);
  const request = useRef<RequestId | null>(null);

  async function attempt(action: () => Promise<void>) {
    setSaving(true);
    setProblem(null);
    try {
      await action();
    } catch (failure) {
      setProblem(issueProblem(failure));
      if (httpStatus(failure) === 409) setOutdated(true);
    }
    setSaving(false);
  }

  async function send() {
    const values = { ...draft, title: draft.title.trim() };
    const payload = issue
      ? { ...changedFields(values, base.draft), expected_revision: base.revision }
      : values;
    request.current = stableRequestId(request.current, payload);
    const body = { ...payload, request_id: request.current.id };
    const { data } = issue
      ? await apiClient.patch<Issue>(`${path}/${issue.id}`, body)
      : await apiClient.post<Issue>(path, body);
    onSaved(data);
  }

  return {
    draft,
    isChanged: !isSameData(draft, base.draft),
    isSaving,
    problem,
    isOutdated,
    change: (fields: Partial<IssueDraft>) => setDraft((held) => ({ ...held, ...fields })),
    /** False when there is no title to send. */
    saveIssue: (): boolean => {
      if (isSaving) return true;
      if (!draft.title.trim()) {
        setProblem('titleRequired');
        return false;
      }
      setOutdated(false);
      void attempt(send);
      return true;
    },
    /** Begins anew with the issue as it is now. */
    reloadLatestIssue: () => {
      if (!issue || isSaving) return;
      void attempt(async () => {
        const { data } = await apiClient.get<Issue>(`${path}/${issue.id}`);
        const latest = draftOfIssue(data);
        request.current = null;
        setBase({ draft: latest, revision: data.revision });
        setDraft(latest);
        setOutdated(false);
      });
    },
  };
}
