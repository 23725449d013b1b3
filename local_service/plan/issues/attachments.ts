/*
 * Lists, takes in, hands out and deletes the files of one issue, whose bytes are kept in memory on
 * the issue's own record. A file comes in either directly, or staged: then it stays out of the
 * list and the activity until a posted comment claims it by its id. None of these routes raises
 * the issue's revision, so uploading a file doesn't make a comment being written at the same time
 * out of date.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import type { IssueAttachment } from '../../../src/foundation/records/issue.ts';
import { breach, formBody, noBody, noQuery, query } from '../../contract.ts';
import { isEditor } from '../../project/access.ts';
import { extensionOf } from '../../project/files.ts';
import { without } from '../../without.ts';
import { type IssueEnv, refuse } from '../planEnv.ts';
import type { StoredIssueFile } from '../planRecords.ts';
import { part, partOf } from '../taskTalk.ts';
import { noteIssue } from './addIssue.ts';

/**
 * 20,971,520 bytes; a file of just that size still passes.
 */
const largestBytes = 20 * 1024 * 1024;

const kinds = 'png jpg jpeg gif webp pdf txt csv md docx xlsx pptx'.split(' ');

/**
 * Both shapes are strict, so a staged upload can't name a comment as well: it gets its comment
 * when that is posted.
 */
const upload = z.union([
  z.strictObject({ file: z.file(), comment_id: z.string().optional() }),
  z.strictObject({ file: z.file(), staged: z.literal('true'), request_id: z.uuid() }),
]);

/**
 * Takes off what is for the server alone; the bytes leave through the download route.
 */
export const attachmentRecord = (file: StoredIssueFile): IssueAttachment =>
  without(file, 'bytes', 'isStaged');

/** Files of an issue and of its comments. */
export const attachments = new Hono<IssueEnv>()
  .get('/', query(part(100)), (context) => {
    const shown = context.var.issue.files.filter(({ isStaged }) => !isStaged);
    return context.json(partOf(shown.map(attachmentRecord), context.req.valid('query')));
  })

  .post('/', formBody(upload), async (context) => {
    const { issue, me } = context.var;
    const sent = context.req.valid('form');
    // The client checks all of this itself, before it sends anything.
    if (!kinds.includes(extensionOf(sent.file.name)))
      return breach(context, `attachment_invalid: ${sent.file.name}`);
    if (sent.file.size === 0 || sent.file.size > largestBytes)
      return breach(context, `file_too_large or empty_file: ${sent.file.size}`);
    const commentId = 'comment_id' in sent ? sent.comment_id : undefined;
    const comment = issue.comments.find(({ id }) => id === commentId);
    // A deleted comment stays in the list with its flag set, so finding it is not enough.
    if (commentId && (!comment || comment.deleted)) return refuse(context, 'not_found');
    // Being an editor doesn't help here: files are added to a comment by its author.
    if (comment && comment.created_by !== me.id) return refuse(context, 'forbidden');
    const file: StoredIssueFile = {
      id: randomUUID(),
      filename: sent.file.name,
      size: sent.file.size,
      content_type: sent.file.type || 'application/octet-stream',
      created_by: me.id,
      comment_id: commentId ?? null,
      bytes: new Uint8Array(await sent.file.arrayBuffer()),
      isStaged: 'staged' in sent,
    };
    issue.files.push(file);
    // A staged file goes unmentioned in the activity, both here and on its deletion.
    if (!file.isStaged) noteIssue(context.var, issue, { type: 'attachment_added' });
    return context.json({ id: file.id }, 201);
  })

  .get('/:fileId/download', noQuery, (context) => {
    const file = context.var.issue.files.find(({ id }) => id === context.req.param('fileId'));
    if (!file) return refuse(context, 'not_found');
    // The name is percent-encoded as UTF-8, because a header can't carry letters outside Latin-1
    // as they are.
    return context.body(file.bytes, 200, {
      'content-type': file.content_type,
      'content-disposition': `attachment; filename*=UTF-8''${encodeURIComponent(file.filename)}`,
    });
  })

  .delete('/:fileId', noBody, (context) => {
    const { project, issue, me } = context.var;
    const file = issue.files.find(({ id }) => id === context.req.param('fileId'));
    if (!file) return refuse(context, 'not_found');
    // The uploader may delete the file, and so may an editor of the project.
    if (file.created_by !== me.id && !isEditor(project, me)) return refuse(context, 'forbidden');
    issue.files.splice(issue.files.indexOf(file), 1);
    if (!file.isStaged) noteIssue(context.var, issue, { type: 'attachment_removed' });
    return context.body(null, 204);
  });
