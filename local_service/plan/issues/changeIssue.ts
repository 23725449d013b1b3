/*
 * Writes new values into an issue in place and, if changesBetween finds a difference, raises its
 * revision, notes it and tells the assignees it gained.
 */
import { changesBetween } from '../changeTask.ts';
import type { Desk } from '../planEnv.ts';
import type { StoredIssue } from '../planRecords.ts';
import { noteIssue, tellAboutIssue, touchIssue } from './addIssue.ts';

/** Lays new values over an issue, with all that follows from them. */
export function changeIssue(desk: Desk, issue: StoredIssue, changed: Partial<StoredIssue>) {
  // A shallow copy will do, since Object.assign replaces whole fields.
  const before = { ...issue };
  Object.assign(issue, changed);
  const changes = changesBetween(before, issue, Object.keys(changed));
  if (Object.keys(changes).length === 0) return;
  touchIssue(issue);
  noteIssue(desk, issue, { type: 'updated', changes });
  const added = issue.assignee_user_ids.filter((id) => !before.assignee_user_ids.includes(id));
  tellAboutIssue(desk, issue, 'project_issue_assigned', added);
}
