import type { Issue } from '../../../foundation/records/issue';
import { isSameData } from '../../../foundation/stores/isSameData';
import type { IssueFieldValues } from '../fields/IssueFields';

/** An issue as its editor holds it. */
export type IssueDraft = IssueFieldValues & { task_id: string | null; schedule_id: string | null };

/** Without an issue, a new one. The order is the one in which the fields are sent. */
export const draftOfIssue = (issue?: Issue): IssueDraft => ({
  title: issue?.title ?? '',
  body: issue?.body ?? '',
  issue_type: issue?.issue_type ?? 'question',
  assignee_user_ids: issue?.assignee_user_ids ?? [],
  milestone_id: issue?.milestone_id ?? null,
  label_ids: issue?.label_ids ?? [],
  task_id: issue?.task_id ?? null,
  schedule_id: issue?.schedule_id ?? null,
});

/** What differs from `base`: whatever others have changed meanwhile stays theirs. */
export const changedFields = (draft: IssueDraft, base: IssueDraft): Partial<IssueDraft> =>
  Object.fromEntries(
    Object.entries(draft).filter(
      ([field, value]) => !isSameData(value, base[field as keyof IssueDraft]), // Both have the same fields
    ),
  );
