import { useRef, useState } from 'react';
import { apiClient } from '../../../foundation/api/apiClient';
import { turnLimits } from '../../../foundation/api/turnLimits';
import { projectPath } from '../../../foundation/api/paths';
import { httpStatus } from '../../../foundation/api/failures';
import type { Issue } from '../../../foundation/records/issue';
import { DraftStore } from '../../../foundation/stores/DraftStore';
import { isSameData } from '../../../foundation/stores/isSameData';
import { useStored } from '../../../foundation/stores/useStored';
import { mayHaveArrived } from '../../../foundation/api/mayHaveArrived';
import { type RequestId, stableRequestId } from '../../rules/stableRequestId';
import { usePlan } from '../../state/PlanContext';
import { issueProblem } from '../texts/issueErrorMessage';
import type { IssueTextKey } from '../texts/issueText';
import { changedFields, draftOfIssue, type IssueDraft, rebaseDraft } from './issueDraft';

/** What the changes are made to; without `id`, an issue that is still to be made. */
type Base = { id?: string | undefined; revision?: number | undefined; draft: IssueDraft };

const baseOf = (issue?: Issue): Base => ({
  id: issue?.id,
  revision: issue?.revision,
  draft: draftOfIssue(issue),
});

type Written = { base: Base; draft: IssueDraft };

/** By the address of the issue: they outlive the page, which an ended session may close. */
const drafts = new DraftStore<Written>(({ base, draft }) => !isSameData(draft, base.draft));

type Write = { id: string | undefined; payload: object };

const trimmed = (draft: IssueDraft): IssueDraft => ({ ...draft, title: draft.title.trim() });

function writeOf({ id, revision, draft: base }: Base, draft: IssueDraft): Write {
  const values = trimmed(draft);
  if (!id) return { id, payload: values };
  return { id, payload: { ...changedFields(values, base), expected_revision: revision } };
}

/** The form of an issue, from its first letter to the server's answer. Without `issue` it makes one. */
export function useIssueEditing(issue: Issue | undefined, onSaved: (issue: Issue) => void) {
  const path = `${projectPath(usePlan().projectId)}/issues`;
  const key = `${path}/${issue?.id ?? ''}`;
  const [begun] = useState((): Written => {
    const start = baseOf(issue);
    return { base: start, draft: start.draft };
  });
  const { base, draft } = useStored(drafts, key) ?? begun;
  const write = (fields: Partial<Written>) => {
    const next = { ...(drafts.get(key) ?? begun), ...fields };
    // What was taken back must not hide what others make of the issue.
    if (isSameData(next, begun)) drafts.remove(key);
    else drafts.set(key, next);
  };
  const [isSaving, setSaving] = useState(false);
  const [problem, setProblem] = useState<IssueTextKey | null>(null);
  /** Somebody else was faster. */
  const [isOutdated, setOutdated] = useState(false);
  /** The texts that gave way to theirs. */
  const [unsaved, setUnsaved] = useState<Partial<IssueDraft>>({});
  const request = useRef<RequestId | null>(null);
  /** A write of which nobody knows whether it arrived. */
  const lost = useRef<Write | null>(null);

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

  async function send(sent: Write): Promise<Issue> {
    request.current = stableRequestId(request.current, sent.payload);
    const body = { ...sent.payload, request_id: request.current.id };
    try {
      const { data } = sent.id
        ? await apiClient.patch<Issue>(`${path}/${encodeURIComponent(sent.id)}`, body, turnLimits)
        : await apiClient.post<Issue>(path, body, turnLimits);
      lost.current = null;
      return data;
    } catch (failure) {
      if (mayHaveArrived(failure)) lost.current = sent;
      else if (httpStatus(failure) !== undefined) lost.current = null;
      throw failure;
    }
  }

  /** Repeats the lost write, which the server does once. Null when it was refused: it never arrived. */
  async function settle(sent: Write): Promise<Issue | null> {
    try {
      return await send(sent);
    } catch (failure) {
      if (lost.current) throw failure;
      return null;
    }
  }

  const readIssue = async (id: string) =>
    (
      await apiClient.get<Issue>(`${path}/${encodeURIComponent(id)}`, {
        ...turnLimits,
        fresh: true,
      })
    ).data;

  /** Colleagues may have changed other fields, or only the answer was lost: looks what is left to do. */
  async function finish(failure: unknown, from: Base): Promise<Issue> {
    const isConflict = httpStatus(failure) === 409;
    if (!from.id || !(isConflict || mayHaveArrived(failure))) throw failure;
    const latest = await readIssue(from.id).catch(() => null);
    const next = baseOf(latest ?? undefined);
    const rebased = rebaseDraft(trimmed(draft), from.draft, next.draft);
    if (!latest || !rebased) throw failure;
    if (isSameData(rebased, next.draft)) return latest;
    if (!isConflict || next.revision === from.revision) throw failure;
    write({ base: next, draft: rebased });
    return send(writeOf(next, rebased));
  }

  async function save() {
    let from = base;
    let wanted = writeOf(from, draft);
    if (lost.current && !isSameData(lost.current, wanted)) {
      const saved = await settle(lost.current);
      if (saved) {
        // What was typed since then changes the issue that the lost write has left.
        from = baseOf(saved);
        write({ base: from });
        wanted = writeOf(from, draft);
      }
    }
    onSaved(await send(wanted).catch((failure: unknown) => finish(failure, from)));
    drafts.remove(key);
  }

  return {
    draft,
    isChanged: !isSameData(draft, base.draft),
    isSaving,
    problem,
    unsaved,
    forgetUnsaved: () => setUnsaved({}),
    isOutdated: isOutdated && base.id !== undefined,
    change: (fields: Partial<IssueDraft>) =>
      write({ draft: { ...(drafts.get(key) ?? begun).draft, ...fields } }),
    discard: () => drafts.remove(key),
    /** False when there is no title to send. */
    saveIssue: (): boolean => {
      if (isSaving) return true;
      if (!draft.title.trim()) {
        setProblem('titleRequired');
        return false;
      }
      setOutdated(false);
      void attempt(save);
      return true;
    },
    /** Begins anew with the issue as it is now. */
    reloadLatestIssue: () => {
      const { id } = base;
      if (isSaving || !id) return;
      void attempt(async () => {
        const latest = baseOf(await readIssue(id));
        const { title, body } = changedFields(draft, base.draft);
        request.current = null;
        lost.current = null;
        write({ base: latest, draft: latest.draft });
        setUnsaved({ ...(title && { title }), ...(body && { body }) });
        setOutdated(false);
      });
    },
  };
}
