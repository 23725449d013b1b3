/*
 * Turns a stored issue into what one reader gets, with rights, counts and the state of its task
 * worked out at each call. Comments, activity and files themselves are left out, so the record
 * stays small however long the talk.
 */
import type { Issue } from '../../../src/foundation/records/issue.ts';
import { without } from '../../without.ts';
import { isEditor } from '../../project/access.ts';
import { type Desk, findTask } from '../planEnv.ts';
import type { StoredIssue } from '../planRecords.ts';

/** What somebody may do with an issue. */
export function issueRights({ project, plan, me }: Desk, issue: StoredIssue) {
  const task = findTask(plan, issue.schedule_id, issue.task_id)?.task;
  // Assignees of the task count like those of the issue. An editor who is neither can edit and
  // close, but can't hand on while anybody is assigned.
  const hands = [...issue.assignee_user_ids, ...(task?.assignee_user_ids ?? [])];
  const isInCharge = isEditor(project, me) || issue.created_by === me.id;
  return {
    can_edit: isInCharge || hands.includes(me.id),
    can_close: isInCharge || hands.includes(me.id),
    // What nobody works on yet can be given to somebody by those who care for it.
    can_handoff: hands.includes(me.id) || (hands.length === 0 && isInCharge),
  };
}

/** An issue as this reader gets it. */
export function issueRecord(desk: Desk, issue: StoredIssue): Issue {
  const place = findTask(desk.plan, issue.schedule_id, issue.task_id);
  // A deleted comment has lost its mentions, so it adds nothing here, though comment_count still
  // includes it.
  const mentioned = issue.comments.flatMap(({ mentioned_user_ids: ids }) => ids);
  return {
    ...without(issue, 'comments', 'activity', 'files'),
    comment_count: issue.comments.length,
    participant_user_ids: [
      ...new Set([
        issue.created_by,
        ...issue.comments.map(({ created_by: author }) => author),
        ...issue.activity.map(({ actor_id: actor }) => actor),
      ]),
    ],
    mentioned_by_me: mentioned.includes(desk.me.id),
    ...issueRights(desk, issue),
    task_status_id: place?.task.status_id ?? null,
    task_revision: place?.task.revision ?? null,
    workflow_columns: place?.schedule.workflow_columns ?? [],
  };
}
