/*
 * Serves a task's activity and comments in pages and lets people write, change and delete
 * comments. The handlers work on the task in the context, so a middleware that sets it must run
 * first. A deleted comment stays in the list as an emptied entry, which changing and deleting then
 * treat as not found.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, maybeEmptyText, noBody, query } from '../contract.ts';
import { isEditor } from '../project/access.ts';
import { serverTime } from '../serverTime.ts';
import { tellPeople } from './changeTask.ts';
import { refuse, type TaskEnv } from './planEnv.ts';
import { eachOnce } from './taskFields.ts';

/** Which part of a long list is wanted. */
export const part = (mostItems: number) =>
  z.strictObject({
    offset: z.coerce.number().int().min(0),
    limit: z.coerce.number().int().min(1).max(mostItems),
  });

/**
 * The total counts the whole list, not the page: of 45 items, offset 30 and limit 30 give the last
 * 15 and a total of 45. An offset past the end gives no items.
 */
export const partOf = <Item>(
  items: readonly Item[],
  { offset, limit }: { offset: number; limit: number },
) => ({ items: items.slice(offset, offset + limit), total: items.length });

const comment = jsonBody(z.strictObject({ body: maybeEmptyText, mentioned_user_ids: eachOnce }));

/**
 * Array.from counts code points, so an emoji stored as a surrogate pair counts once, where length
 * would say 2. Blanks round the text count towards the limit.
 */
export const isSaid = (body: string) => body.trim() !== '' && Array.from(body).length <= 10_000;

/** What is said about a task, and what happened to it. */
export const taskTalk = new Hono<TaskEnv>()
  .get('/activity', query(part(30)), (context) =>
    context.json(partOf(context.var.task.activity, context.req.valid('query'))),
  )
  .get('/comments', query(part(30)), (context) =>
    context.json(partOf(context.var.task.comments, context.req.valid('query'))),
  )
  .post('/comments', comment, (context) => {
    const { task, me } = context.var;
    const written = context.req.valid('json');
    if (!isSaid(written.body)) return refuse(context, 'comment_body_required');
    const entry = {
      ...written,
      id: randomUUID(),
      created_by: me.id,
      created_at: serverTime(),
      deleted: false,
    };
    // Put in front, so that the page at offset 0 holds the newest comments.
    task.comments.unshift(entry);
    tellPeople(context.var, task, 'project_schedule_mention', written.mentioned_user_ids);
    return context.json(entry, 201);
  })
  .patch('/comments/:commentId', comment, (context) => {
    const { task, me } = context.var;
    const written = context.req.valid('json');
    const entry = task.comments.find(({ id }) => id === context.req.param('commentId'));
    if (!entry || entry.deleted) return refuse(context, 'not_found');
    if (entry.created_by !== me.id) return refuse(context, 'forbidden');
    if (!isSaid(written.body)) return refuse(context, 'comment_body_required');
    return context.json(Object.assign(entry, written));
  })
  .delete('/comments/:commentId', noBody, (context) => {
    const { project, task, me } = context.var;
    const entry = task.comments.find(({ id }) => id === context.req.param('commentId'));
    if (!entry || entry.deleted) return refuse(context, 'not_found');
    // Editors may delete what others wrote, though changing a comment is left to its author.
    if (entry.created_by !== me.id && !isEditor(project, me)) return refuse(context, 'forbidden');
    // Emptied rather than removed, so the total and the offsets of later pages do not shift.
    Object.assign(entry, { deleted: true, body: '', mentioned_user_ids: [] });
    return context.body(null, 204);
  });
