/*
 * Makes new issues at the head of the plan's list and holds the steps that later changes share:
 * the activity entry, the raised revision and the notice to people. The refusal functions give a
 * code or undefined and change nothing. addIssue checks nothing itself, so its caller has to have
 * asked them first. The plan and its issues are altered in place.
 */
import { randomUUID } from 'node:crypto';
import type { ActivityKey } from '../../../src/foundation/records/activity.ts';
import type { IssueActivity } from '../../../src/foundation/records/issue.ts';
import type { TaskActivity } from '../../../src/foundation/records/plan.ts';
import { serverTime } from '../../serverTime.ts';
import { type Desk, isMember } from '../planEnv.ts';
import type { StoredIssue, StoredTask } from '../planRecords.ts';
import { tellInvolved } from '../tellInvolved.ts';

export type IssueFields = Pick<
  StoredIssue,
  'title' | 'issue_type' | 'assignee_user_ids' | 'label_ids'
> & {
  body: string;
  milestone_id: string | null;
};

/** The code of what is wrong with new values, if anything is. What the issue has already may stay. */
export function catalogRefusal(
  { plan }: Desk,
  { label_ids: labels = [], milestone_id: milestone }: Partial<IssueFields>,
  issue?: StoredIssue,
): string | undefined {
  // Without an issue nothing is held, so each label and milestone has to exist and be live.
  const held = [...(issue?.label_ids ?? []), issue?.milestone_id];
  const catalogs = [...plan.labels, ...plan.milestones];
  // A null milestone becomes an empty string and is skipped below, so taking a milestone away is
  // not refused here.
  for (const wanted of [...labels, milestone ?? '']) {
    if (!wanted || held.includes(wanted)) continue;
    const entry = catalogs.find(({ id }) => id === wanted);
    if (!entry) return 'issue_catalog_not_found';
    // An issue that has archived label A may be sent [A, B] with B live; another issue sent A is
    // refused.
    if (entry.archived) return 'issue_catalog_archived';
  }
  return undefined;
}

/** The same for the issue that the move of a task makes. */
export function issueRefusal(desk: Desk, fields: IssueFields): string | undefined {
  if (!fields.title) return 'issue_title_required';
  // 300 UTF-16 units pass, 301 don't.
  if (fields.title.length > 300) return 'invalid_issue';
  if (fields.assignee_user_ids.length === 0) return 'issue_assignee_required';
  if (fields.assignee_user_ids.some((id) => !isMember(desk.project, id))) return 'invalid_member';
  // No issue is passed on, so an archived entry is refused here whoever had it before.
  return catalogRefusal(desk, fields);
}

type NewIssue = IssueFields & {
  task?: StoredTask | undefined;
  /** The move of the task that calls for it. */
  move?: TaskActivity | null;
};

/**
 * `task` and `move` are taken out of the fields so that the spread below doesn't store them on the
 * issue. The number is the highest in the plan plus one, not the count: 1, 2 and 5 give 6, and an
 * empty plan gives 1 because of the 0 in Math.max.
 */
export function addIssue(desk: Desk, { task, move, ...fields }: NewIssue): StoredIssue {
  const { plan, project, me } = desk;
  const now = serverTime();
  const issue: StoredIssue = {
    ...fields,
    id: randomUUID(),
    project_id: project.id,
    number: Math.max(0, ...plan.issues.map(({ number }) => number)) + 1,
    state: 'open',
    task_id: task?.id ?? null,
    schedule_id: task?.schedule_id ?? null,
    created_by: me.id,
    created_at: now,
    updated_at: now,
    revision: 1,
    source_transition: move ?? null,
    origin: move ? 'transition' : 'manual',
    comments: [],
    activity: [],
    files: [],
  };
  plan.issues.unshift(issue);
  // Noted without touchIssue, so a new issue keeps revision 1.
  noteIssue(desk, issue, { type: 'created' });
  tellAboutIssue(desk, issue, 'project_issue_assigned', issue.assignee_user_ids);
  return issue;
}

export function noteIssue(
  { me }: Pick<Desk, 'me'>,
  issue: StoredIssue,
  entry: Pick<IssueActivity, 'type' | 'changes' | 'comment_id'>,
): IssueActivity {
  const noted = { ...entry, id: randomUUID(), actor_id: me.id, created_at: serverTime() };
  // Newest first, the reverse of the comments, which are pushed to the end.
  issue.activity.unshift(noted);
  return noted;
}

/**
 * To be called once for a change: clients send the revision they saw, and a second raise would put
 * them one behind the expected count.
 */
export function touchIssue(issue: StoredIssue) {
  issue.revision += 1;
  issue.updated_at = serverTime();
}

export const tellAboutIssue = (
  desk: Desk,
  issue: StoredIssue,
  key: ActivityKey,
  recipientIds: string[],
) =>
  tellInvolved(desk, recipientIds, {
    key,
    entity_type: 'project_issue',
    entity_id: issue.id,
    data: { issue_number: issue.number, issue_title: issue.title, issue_id: issue.id },
  });
