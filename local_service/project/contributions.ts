/*
 * Carries a contribution from proposal through discussion to a decision. The outer routes list and
 * create, and pass paths below an id to oneContribution, whose first handler looks the
 * contribution up and puts it into the context for the others. Handlers change the stored objects
 * in place and answer with records built fresh from them. Creation, status changes and new
 * comments go through report into the history; deleting a comment or attaching files just moves
 * updated_at.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import type { ActivityKey } from '../../src/foundation/records/activity.ts';
import type {
  Contribution,
  ContributionAttachment,
  ContributionComment,
} from '../../src/foundation/records/contribution.ts';
import { formBody, jsonBody, noQuery, trimmedText } from '../contract.ts';
import type { StoredAttachment, StoredContribution, StoredProject } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { World } from '../world.ts';
import { without } from '../without.ts';
import { editorsOnly, isEditor, type ProjectEnv } from './access.ts';
import { report } from './activity.ts';
import { addDocument } from './documents.ts';
import { fileRefusal, storeFile } from './files.ts';

const approval = z.strictObject({
  note: trimmedText.optional(),
  attachment_ids: z.array(z.string()),
});

/** One file arrives as itself, several as a list. */
const attachedFiles = z.strictObject({
  files: z.union([z.file().transform((file) => [file]), z.array(z.file()).min(1)]),
});

type ContributionEnv = {
  /**
   * The contribution is there because the first handler of oneContribution sets it, so routes that
   * read it must be registered after that handler.
   */
  Variables: ProjectEnv['Variables'] & { contribution: StoredContribution };
};

const oneContribution = new Hono<ContributionEnv>()
  .use(async (context, next) => {
    const wantedId = context.req.param('contributionId');
    const contribution = context.var.project.contributions.find(({ id }) => id === wantedId);
    if (!contribution)
      return context.json({ detail: 'This contribution does not exist any more.' }, 404);
    context.set('contribution', contribution);
    return next();
  })

  .patch(
    '/',
    jsonBody(z.strictObject({ status: z.enum(['open', 'rejected', 'closed']) })),
    (context) => {
      const { world, project, me, contribution } = context.var;
      const { status } = context.req.valid('json');
      // This has to be worked out before the status is overwritten, as it reads the old one.
      // Authors may close their own contribution, but open it again only from closed: one that
      // stands at rejected answers their "open" with 403. Rejecting takes an editor.
      const isOwnBusiness =
        contribution.created_by === me.id &&
        (status === 'closed' || (status === 'open' && contribution.status === 'closed'));
      if (!isEditor(project, me) && !isOwnBusiness)
        return context.json(
          { detail: 'You may only close and reopen contributions of your own.' },
          403,
        );
      Object.assign(contribution, { status, updated_at: serverTime() });
      // The key is built from the status, so "closed" reports project_contribution_closed. A
      // status added to the enum above needs an activity key with the same ending.
      reportOn(context, `project_contribution_${status}`);
      return context.json(contributionRecord(contribution, world));
    },
  )

  .post('/approve', editorsOnly, jsonBody(approval), (context) => {
    const { world, project, me, contribution } = context.var;
    const { note, attachment_ids: ids } = context.req.valid('json');
    // Walking the contribution's own attachments, not the ids sent, means that an id from
    // elsewhere is ignored. An empty list approves the contribution without taking over a file.
    for (const attachment of contribution.attachments) {
      if (!ids.includes(attachment.id)) continue;
      // Each file taken over is reported as an upload of its own, before the approval. A document
      // of the same name is replaced but keeps its id, so two attachments with one name end up
      // pointing to the same document.
      const document = addDocument(world, project, me, attachment.file);
      attachment.added_to_project_document_id = document.id;
    }
    // The note joins the discussion as a comment, but without a report of its own; the approval
    // below is the one piece of news.
    if (note) addComment(contribution, me.id, note);
    Object.assign(contribution, { status: 'approved', updated_at: serverTime() });
    reportOn(context, 'project_contribution_approved');
    return context.json(contributionRecord(contribution, world));
  })

  .get('/comments', noQuery, ({ json, var: { contribution, world } }) =>
    json(contribution.comments.map((comment) => withAuthor(comment, world))),
  )
  .post('/comments', jsonBody(z.strictObject({ body: trimmedText })), (context) => {
    const { world, me, contribution } = context.var;
    const comment = addComment(contribution, me.id, context.req.valid('json').body);
    reportOn(context, 'project_contribution_commented', { comment_body: comment.body });
    return context.json(withAuthor(comment, world), 201);
  })
  .delete('/comments/:commentId', (context) => {
    const { project, me, contribution } = context.var;
    const comment = contribution.comments.find(({ id }) => id === context.req.param('commentId'));
    if (!comment) return context.json({ detail: 'This comment was deleted in the meantime.' }, 404);
    // This comes before the check of who is asking, so approval freezes the discussion for editors
    // as well.
    if (contribution.status === 'approved')
      return context.json({ detail: 'Comments on an approved contribution stay.' }, 403);
    if (comment.created_by !== me.id && !isEditor(project, me))
      return context.json({ detail: 'You may only delete comments of your own.' }, 403);
    // The comment was found in this very array, so indexOf can't miss. With a copy it would give
    // -1, and splice would then remove the last comment.
    contribution.comments.splice(contribution.comments.indexOf(comment), 1);
    contribution.updated_at = serverTime();
    return context.body(null, 204);
  })

  .get('/attachments', noQuery, ({ json, var: { contribution, project } }) =>
    json(contribution.attachments.map((attachment) => attachmentRecord(attachment, project))),
  )
  .post('/attachments', formBody(attachedFiles), async (context) => {
    const { project, contribution } = context.var;
    const { files } = context.req.valid('form');
    // The whole batch is checked before a file is read, so one refused file keeps out the others
    // too.
    const refusal = fileRefusal(context, files);
    if (refusal) return refusal;
    // All files are read before the first is pushed. If one read fails, none is attached, and the
    // order of the upload is kept.
    for (const file of await Promise.all(files.map(storeFile)))
      contribution.attachments.push({ id: randomUUID(), file, added_to_project_document_id: null });
    contribution.updated_at = serverTime();
    return context.json(
      contribution.attachments.map((attachment) => attachmentRecord(attachment, project)),
      201,
    );
  });

export const contributions = new Hono<ProjectEnv>()
  .get('/', noQuery, ({ json, var: { project, world } }) =>
    json(project.contributions.map((contribution) => contributionRecord(contribution, world))),
  )
  .post('/', jsonBody(z.strictObject({ title: trimmedText, body: trimmedText })), (context) => {
    const { world, project, me } = context.var;
    const now = serverTime();
    const contribution: StoredContribution = {
      ...context.req.valid('json'),
      id: randomUUID(),
      status: 'open',
      created_by: me.id,
      created_at: now,
      updated_at: now,
      comments: [],
      attachments: [],
    };
    // Contributions stand newest first, whereas comments are pushed and so stand oldest first.
    project.contributions.unshift(contribution);
    report(world, project, {
      actor: me,
      about: 'contribution',
      key: 'project_contribution_created',
      entity_type: 'contribution',
      entity_id: contribution.id,
      data: { contribution_title: contribution.title },
    });
    return context.json(contributionRecord(contribution, world), 201);
  })
  .route('/:contributionId', oneContribution);

/**
 * Reports something about the contribution in the context. Its title goes into the data each time,
 * so a history entry can name it without a lookup.
 */
function reportOn(
  { var: { world, project, me, contribution } }: Context<ContributionEnv>,
  key: ActivityKey,
  data: { comment_body?: string } = {},
) {
  report(world, project, {
    actor: me,
    about: 'contribution',
    key,
    entity_type: 'contribution',
    entity_id: contribution.id,
    data: { contribution_title: contribution.title, ...data },
  });
}

/**
 * Appends a comment and moves the contribution's updated_at to the same moment. It doesn't report,
 * which leaves the callers to decide whether the comment is news.
 */
function addComment(contribution: StoredContribution, authorId: string, body: string) {
  const now = serverTime();
  const comment = {
    id: randomUUID(),
    body,
    created_by: authorId,
    created_at: now,
    updated_at: now,
  };
  contribution.comments.push(comment);
  contribution.updated_at = now;
  return comment;
}

/**
 * Sends the number of comments and attachments in place of the lists themselves, which have routes
 * of their own.
 */
const contributionRecord = (contribution: StoredContribution, world: World): Contribution => ({
  ...withAuthor(without(contribution, 'comments', 'attachments'), world),
  comment_count: contribution.comments.length,
  attachment_count: contribution.attachments.length,
});

/**
 * Looks the author up on each read, so a changed name shows on older texts as well. For an unknown
 * id both fields are undefined and drop out of the JSON. The Omit in the type admits a
 * contribution whose counts are yet to be added.
 */
function withAuthor<Written extends ContributionComment | Omit<Contribution, `${string}_count`>>(
  record: Written,
  { people }: World,
): Written {
  const author = people.find(({ id }) => id === record.created_by);
  return { ...record, created_by_name: author?.name, created_by_email: author?.email };
}

/** Once its document is deleted, an attachment can be added anew. */
function attachmentRecord(
  { id, file, added_to_project_document_id: documentId }: StoredAttachment,
  { documents }: StoredProject,
): ContributionAttachment {
  // The stored id is left as it is and merely hidden while no document bears it. A document
  // replaced by a new upload keeps its id and still counts as held.
  const isHeld = documents.some((document) => document.id === documentId);
  return {
    id,
    name: file.name,
    mime: file.mime,
    size: file.bytes.length,
    added_to_project_document_id: isHeld ? documentId : null,
  };
}
