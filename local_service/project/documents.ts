/*
 * Lists, uploads, describes, deletes and downloads a project's documents. Uploads go through
 * addDocument, which the approval of a contribution uses as well. It starts the reading by setting
 * work, and no timer follows: documentRecord derives the stage from the clock whenever a document
 * is sent out. Each change is also reported to the project's history.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { formBody, jsonBody, maybeEmptyText, noQuery } from '../contract.ts';
import type { Person, StoredDocument, StoredFile, StoredProject } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { World } from '../world.ts';
import type { ProjectEnv } from './access.ts';
import { report } from './activity.ts';
import { documentRecord } from './documentRecord.ts';
import { fileRefusal, storeFile } from './files.ts';

const gone = { detail: 'This document was deleted in the meantime.' };

export const documents = new Hono<ProjectEnv>()
  .get('/', noQuery, (context) => {
    const { world, project } = context.var;
    return context.json(project.documents.map((document) => documentRecord(document, world)));
  })

  .post('/', formBody(z.strictObject({ file: z.file() })), async (context) => {
    const { world, project, me } = context.var;
    const { file } = context.req.valid('form');
    const refusal = fileRefusal(context, [file]);
    if (refusal) return refusal;
    const document = addDocument(world, project, me, await storeFile(file));
    return context.json(documentRecord(document, world), 201);
  })

  .patch('/:documentId', jsonBody(z.strictObject({ description: maybeEmptyText })), (context) => {
    const { world, project, me } = context.var;
    const document = findDocument(context);
    if (!document) return context.json(gone, 404);
    const { description } = context.req.valid('json');
    // The report must come before the assignment below, or old_description would already hold the
    // new text. A document without a description counts as having an empty one.
    report(world, project, {
      actor: me,
      about: 'document',
      key: 'project_document_description_updated',
      entity_type: 'document',
      entity_id: document.id,
      data: {
        document_name: document.name,
        old_description: document.description ?? '',
        new_description: description,
      },
    });
    // The assistant learns the new words; the file itself needs no second reading.
    if (!document.work && document.ingestion_status === 'done')
      document.work = { since: world.work.now(), isRead: true };
    Object.assign(document, { description, updated_at: serverTime() });
    return context.json(documentRecord(document, world));
  })

  .delete('/:documentId', (context) => {
    const { world, project, me } = context.var;
    const document = findDocument(context);
    if (!document) return context.json(gone, 404);
    // The document leaves the list before the report, which therefore carries the name: the id
    // alone could no longer be resolved.
    project.documents.splice(project.documents.indexOf(document), 1);
    report(world, project, {
      actor: me,
      about: 'document',
      key: 'project_document_deleted',
      entity_type: 'document',
      entity_id: document.id,
      data: { document_name: document.name },
    });
    return context.body(null, 204);
  })

  .get('/:documentId/download', noQuery, (context) => {
    const document = findDocument(context);
    if (!document) return context.json(gone, 404);
    const { bytes, mime } = document.file;
    // Percent-encoding keeps the header plain ASCII whatever the name holds: "gate plan.txt"
    // becomes gate%20plan.txt, and the client decodes it as UTF-8.
    const name = `filename*=UTF-8''${encodeURIComponent(document.name)}`;
    return context.body(bytes, 200, {
      'content-type': mime,
      'content-disposition': `attachment; ${name}`,
    });
  });

const findDocument = (context: Context<ProjectEnv>) =>
  context.var.project.documents.find(({ id }) => id === context.req.param('documentId'));

/** Takes a file into the project's documents, where it replaces the one of the same name. */
export function addDocument(
  world: World,
  project: StoredProject,
  actor: Person,
  file: StoredFile,
): StoredDocument {
  // Normalizing makes an accented letter equal to the same letter written with a combining mark.
  // Case still counts, so Rules.txt and rules.txt are two documents.
  const known = project.documents.find(({ name }) => name.normalize() === file.name.normalize());
  // A replacement keeps the id and the description, so whatever refers to the document by id still
  // finds it. The stored statuses say done from the start, but as long as work is set,
  // documentRecord lays the current stage over them. Code that reads them directly must look at
  // work first.
  const document: StoredDocument = {
    id: known?.id ?? randomUUID(),
    name: file.name,
    description: known?.description ?? null,
    uploaded_by: actor.id,
    updated_at: serverTime(),
    ingestion_status: 'done',
    vector_status: 'synced',
    file,
    work: { since: world.work.now(), isRead: false },
  };
  // The new document goes to the front, even when it replaces one further down. Without a known
  // one, the filter keeps the whole list.
  project.documents = [document, ...project.documents.filter((other) => other !== known)];
  report(world, project, {
    actor,
    about: 'document',
    key: 'project_document_uploaded',
    entity_type: 'document',
    entity_id: document.id,
    data: { document_name: document.name },
  });
  return document;
}
