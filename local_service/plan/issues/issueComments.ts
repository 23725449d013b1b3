/*
 * Serves the talk and the history of one issue, and hands the issue and its task on when a comment
 * asks for it. Posting runs in a fixed order: commentRefusal checks everything while nothing has
 * changed yet, then the files are claimed, handOff moves issue and task, and the comment is
 * stored, noted and told about. Nothing is rolled back, so a new check belongs before the first
 * change. Posting, editing and deleting all raise the issue's revision.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import type { FieldChange } from '../../../src/foundation/records/plan.ts';
import { jsonBody, noBody, query } from '../../contract.ts';
import { isEditor } from '../../project/access.ts';
import { serverTime } from '../../serverTime.ts';
import { changesBetween, changeTask, columnOf } from '../changeTask.ts';
import { moveRefusal } from '../moveRefusal.ts';
import {
  type Desk,
  findTask,
  isMember,
  type IssueEnv,
  refuse,
  type TaskPlace,
} from '../planEnv.ts';
import type { StoredIssue } from '../planRecords.ts';
import { scheduleRecord } from '../scheduleRecord.ts';
import { eachOnce } from '../taskFields.ts';
import { isSaid, part, partOf } from '../taskTalk.ts';
import { noteIssue, tellAboutIssue, touchIssue } from './addIssue.ts';
import { attachmentRecord } from './attachments.ts';
import { issueRecord, issueRights } from './issueRecord.ts';

const text = { body: z.string(), mentioned_user_ids: eachOnce };

/**
 * The refinement lets a status and the task's revision come together or not at all. New assignees,
 * if sent, must be at least one, so a hand-off can't leave an issue with nobody.
 */
const newComment = z
  .strictObject({
    ...text,
    expected_revision: z.int(),
    attachment_ids: eachOnce,
    status_id: z.string().optional(),
    expected_task_revision: z.int().optional(),
    assignee_user_ids: eachOnce.min(1).optional(),
    request_id: z.uuid(),
  })
  .refine(
    ({ status_id: status, expected_task_revision: revision }) =>
      (status === undefined) === (revision === undefined),
    'Expected the task’s revision with a status, and only then',
  );

type NewComment = z.infer<typeof newComment>;

/** What is said about an issue, and what happened to it. */
export const issueComments = new Hono<IssueEnv>()
  .get('/activity', query(part(30)), (context) =>
    context.json(partOf(context.var.issue.activity, context.req.valid('query'))),
  )
  .get('/comments', query(part(100)), (context) =>
    context.json(partOf(context.var.issue.comments, context.req.valid('query'))),
  )

  .post('/comments', jsonBody(newComment), (context) => {
    const { plan, issue, me } = context.var;
    const written = context.req.valid('json');
    // May be undefined, as for an issue made without a task. People can still be handed the issue
    // then, but a status is refused.
    const place = findTask(plan, issue.schedule_id, issue.task_id);
    const refusal = commentRefusal(context.var, issue, written, place);
    if (refusal) return refuse(context, refusal);

    const comment = {
      id: randomUUID(),
      body: written.body,
      mentioned_user_ids: written.mentioned_user_ids,
      created_by: me.id,
      created_at: serverTime(),
      deleted: false,
      revision: 1,
    };
    // commentRefusal has made sure that each id is a staged file of this writer.
    const files = issue.files.filter(({ id }) => written.attachment_ids.includes(id));
    // From here on the file shows in the list of attachments, and it goes when the comment is
    // deleted.
    for (const file of files) Object.assign(file, { isStaged: false, comment_id: comment.id });
    // Before the notices below, so that new assignees count among the people told about the
    // comment.
    const changes = handOff(context.var, issue, written, place);
    // Added at the end: comments are kept oldest first, activity newest first.
    issue.comments.push(comment);
    touchIssue(issue);
    const entry = noteIssue(context.var, issue, {
      type: 'comment_created',
      comment_id: comment.id,
      ...(Object.keys(changes).length > 0 && { changes }),
    });
    tellAboutComment(context.var, issue, comment.mentioned_user_ids);
    // The schedule is sent back only when the hand-off has changed something and there is a task.
    const isHandedOff = place && Object.keys(changes).length > 0;
    // Built after touchIssue, so the issue in the answer has the revision that the client's next
    // comment must expect.
    return context.json(
      {
        ...comment,
        activity: [entry],
        issue: issueRecord(context.var, issue),
        attachments: files.map(attachmentRecord),
        ...(isHandedOff && { schedule: scheduleRecord(place.schedule) }),
      },
      201,
    );
  })

  .patch(
    '/comments/:commentId',
    jsonBody(z.strictObject({ ...text, expected_revision: z.int() })),
    (context) => {
      const { issue, me } = context.var;
      // The expected revision is split off so that Object.assign below doesn't store it on the
      // comment.
      const { expected_revision: revision, ...written } = context.req.valid('json');
      const comment = issue.comments.find(({ id }) => id === context.req.param('commentId'));
      if (!comment || comment.deleted) return refuse(context, 'not_found');
      // Stricter than deleting: an editor can delete somebody's comment but not rewrite it.
      if (comment.created_by !== me.id) return refuse(context, 'forbidden');
      if (!isSaid(written.body)) return refuse(context, 'comment_body_required');
      // This is the comment's own revision; posting compares the issue's.
      if (revision !== comment.revision) return refuse(context, 'revision_conflict');
      Object.assign(comment, written, { revision: revision + 1 });
      touchIssue(issue);
      noteIssue(context.var, issue, { type: 'comment_updated', comment_id: comment.id });
      return context.json(comment);
    },
  )
  .delete('/comments/:commentId', noBody, (context) => {
    const { project, issue, me } = context.var;
    const comment = issue.comments.find(({ id }) => id === context.req.param('commentId'));
    if (!comment || comment.deleted) return refuse(context, 'not_found');
    if (comment.created_by !== me.id && !isEditor(project, me)) return refuse(context, 'forbidden');
    // The comment stays as an empty shell, so the count and the offsets of the pages hold. Its
    // author remains a participant, but those it mentioned no longer count as mentioned by it.
    Object.assign(comment, {
      deleted: true,
      body: '',
      mentioned_user_ids: [],
      revision: comment.revision + 1,
    });
    // The comment's files go with it, bytes included.
    issue.files = issue.files.filter(({ comment_id: id }) => id !== comment.id);
    touchIssue(issue);
    noteIssue(context.var, issue, { type: 'comment_deleted', comment_id: comment.id });
    return context.body(null, 204);
  });

/** The code of why a comment can't be posted as it is, if it can't. */
function commentRefusal(
  desk: Desk,
  issue: StoredIssue,
  written: NewComment,
  place: TaskPlace | undefined,
): string | undefined {
  const { status_id: columnId, assignee_user_ids: people } = written;
  const staged = issue.files.filter(
    ({ isStaged, created_by: owner }) => isStaged && owner === desk.me.id,
  );
  const isHandOff = Boolean(columnId || people);
  // A hand-off or a file may go without words; a comment with none of the three is refused.
  if (!isHandOff && !written.body.trim() && written.attachment_ids.length === 0)
    return 'comment_body_required';
  // Array.from counts code points, so an emoji made of a surrogate pair counts as one, not two.
  if (Array.from(written.body).length > 10_000) return 'comment_body_required';
  // The right comes before the revisions: whoever may not hand on gets "forbidden" even with an
  // outdated revision.
  if (isHandOff && !issueRights(desk, issue).can_handoff) return 'forbidden';
  if (written.expected_revision !== issue.revision) return 'revision_conflict';
  // A file that another person staged, or that a comment has claimed already, counts as not found.
  if (written.attachment_ids.some((wanted) => !staged.some(({ id }) => id === wanted)))
    return 'attachment_not_found';
  if (people?.some((id) => !isMember(desk.project, id))) return 'invalid_member';
  if (!columnId) return undefined;
  if (!place) return 'invalid_status';
  // The task can change without the issue, so its revision is compared separately.
  if (written.expected_task_revision !== place.task.revision) return 'revision_conflict';
  return moveRefusal(place, { columnId, hasIssue: false, byComment: true });
}

/** Hands the issue on, and its task with it. */
function handOff(
  desk: Desk,
  issue: StoredIssue,
  { status_id: columnId, assignee_user_ids: people }: NewComment,
  place: TaskPlace | undefined,
): FieldChange {
  // Has to come before the assignment below, or old and new people would be the same.
  const changes = changesBetween(
    issue,
    { assignee_user_ids: people },
    people ? ['assignee_user_ids'] : [],
  );
  if (people) {
    // From yuki to yuki and kenji, kenji alone is told.
    const added = people.filter((id) => !issue.assignee_user_ids.includes(id));
    issue.assignee_user_ids = people;
    tellAboutIssue(desk, issue, 'project_issue_assigned', added);
  }
  if (!place) return changes;
  // Read before changeTask puts the task in its new column; afterwards the former title could not
  // be found from the task.
  const formerTitle = columnOf(place.schedule, place.task.status_id)?.title;
  // What wasn't sent is left out altogether, so it isn't taken for a new value.
  changeTask(desk, place, {
    ...(columnId && { status_id: columnId }),
    ...(people && { assignee_user_ids: people }),
  });
  const title = columnOf(place.schedule, place.task.status_id)?.title;
  // The history keeps the titles of the columns, not their ids.
  return columnId ? { ...changes, status_title: { before: formerTitle, after: title } } : changes;
}

/**
 * One notice or the other: an assignee who is mentioned gets the mention and is left out of the
 * second round. The author's side of it relies on the new comment being in the list already.
 */
function tellAboutComment(desk: Desk, issue: StoredIssue, mentioned: string[]) {
  tellAboutIssue(desk, issue, 'project_issue_mention', mentioned);
  const others = [
    issue.created_by,
    ...issue.assignee_user_ids,
    ...issue.comments.map(({ created_by: author }) => author),
  ].filter((id) => !mentioned.includes(id));
  tellAboutIssue(desk, issue, 'project_issue_commented', others);
}
