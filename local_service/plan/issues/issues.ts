/*
 * Answers requests for a project's issues: the list, a new issue, and one issue with its comments
 * and attachments. The nested router first looks the issue up by its id and puts it in the
 * context, so the handlers behind it can count on it. New and changed issues pass the same check,
 * fieldsRefusal, before anything is written, and both are answered with the record that
 * issueRecord makes for the person asking.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { breach, jsonBody, noQuery, query } from '../../contract.ts';
import { type Desk, findTask, isMember, type IssueEnv, type PlanEnv, refuse } from '../planEnv.ts';
import type { StoredIssue } from '../planRecords.ts';
import { issueFields } from '../taskFields.ts';
import { addIssue, catalogRefusal, type IssueFields } from './addIssue.ts';
import { attachments } from './attachments.ts';
import { changeIssue } from './changeIssue.ts';
import { issueComments } from './issueComments.ts';
import { issuePage, issueQuery } from './issueList.ts';
import { issueRecord, issueRights } from './issueRecord.ts';

const fields = {
  ...issueFields,
  task_id: z.string().nullable(),
  schedule_id: z.string().nullable(),
};

/**
 * The order matters: partial() makes the issue's own fields optional, and the two fields added
 * after it stay required, so no change comes without the revision it rests on.
 */
const issueChange = z
  .strictObject({ ...fields, state: z.enum(['open', 'resolved']) })
  .partial()
  .extend({ expected_revision: z.int(), request_id: z.uuid() });

type TaskLink = { task_id?: string | null | undefined; schedule_id?: string | null | undefined };

const oneIssue = new Hono<IssueEnv>()
  .use(async (context, next) => {
    const wantedId = context.req.param('issueId');
    const issue = context.var.plan.issues.find(({ id }) => id === wantedId);
    if (!issue) return refuse(context, 'not_found');
    context.set('issue', issue);
    return next();
  })
  .get('/', noQuery, (context) => context.json(issueRecord(context.var, context.var.issue)))

  .patch('/', jsonBody(issueChange), (context) => {
    const { issue } = context.var;
    const { expected_revision: revision, request_id: _id, ...changed } = context.req.valid('json');
    const { state, ...written } = changed;
    const rights = issueRights(context.var, issue);
    // A change that names a state needs can_close, one without a state needs can_edit, and naming
    // assignees needs can_handoff on top. An empty list of assignees counts as naming them,
    // because an empty array is truthy.
    const isAllowed =
      (!state || rights.can_close) &&
      (state || rights.can_edit) &&
      (!written.assignee_user_ids || rights.can_handoff);
    if (!isAllowed) return refuse(context, 'forbidden');
    // Tests for the key and not its value, so even null or the present task's id is turned down
    // here.
    if (issue.origin === 'transition' && 'task_id' in written)
      return breach(context, 'body.task_id: The issue of a move keeps its task');
    if (revision !== issue.revision) return refuse(context, 'revision_conflict');
    // The stored link comes first and the written fields go over it, so a change that sends just a
    // task_id is looked up in the schedule the issue already has.
    const refusal = fieldsRefusal(context.var, { ...linkOf(issue), ...written }, issue);
    if (refusal) return refuse(context, refusal);
    changeIssue(context.var, issue, changed);
    return context.json(issueRecord(context.var, issue));
  })

  .route('/', issueComments)
  .route('/attachments', attachments);

export const issues = new Hono<PlanEnv>()
  .get('/', query(issueQuery), (context) => {
    const { plan, me } = context.var;
    const records = plan.issues.map((issue) => issueRecord(context.var, issue));
    return context.json(issuePage(records, context.req.valid('query'), me.id));
  })

  .post('/', jsonBody(z.strictObject({ ...fields, request_id: z.uuid() })), (context) => {
    const {
      request_id: _id,
      task_id: taskId,
      schedule_id: scheduleId,
      ...written
    } = context.req.valid('json');
    const refusal = fieldsRefusal(context.var, {
      ...written,
      task_id: taskId,
      schedule_id: scheduleId,
    });
    if (refusal) return refuse(context, refusal);
    const task = findTask(context.var.plan, scheduleId, taskId)?.task;
    const issue = addIssue(context.var, { ...written, task });
    return context.json(issueRecord(context.var, issue), 201);
  })

  .route('/:issueId', oneIssue);

const linkOf = ({ task_id, schedule_id }: StoredIssue): TaskLink => ({ task_id, schedule_id });

/** What an issue holds already may stay, say somebody who has left. */
function fieldsRefusal(
  desk: Desk,
  written: Partial<{ [Field in keyof IssueFields]: IssueFields[Field] | undefined }> & TaskLink,
  issue?: StoredIssue,
): string | undefined {
  const {
    title,
    assignee_user_ids: people = [],
    task_id: taskId,
    schedule_id: scheduleId,
  } = written;
  if (title === '') return 'issue_title_required';
  if ((title ?? '').length > 300) return 'invalid_issue';
  const known = issue?.assignee_user_ids ?? [];
  if (people.some((id) => !known.includes(id) && !isMember(desk.project, id)))
    return 'invalid_member';
  // One id without the other finds nothing: a task_id with a null schedule_id gives invalid_task.
  // Both null means an issue without a task, which is allowed.
  if ((taskId || scheduleId) && !findTask(desk.plan, scheduleId, taskId)) return 'invalid_task';
  return catalogRefusal(desk, written, issue);
}
