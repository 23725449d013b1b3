import type { ProjectDocument } from '../../src/foundation/records/projectDocument.ts';
import type { StoredDocument } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { World } from '../world.ts';
import { without } from '../without.ts';
import { extensionOf } from './files.ts';

type Stage = Pick<ProjectDocument, 'ingestion_status' | 'vector_status'>;

/** How a document gets on after so many seconds. The index takes it up as soon as it is read. */
const stages: [untilSeconds: number, Stage][] = [
  [2, { ingestion_status: 'pending', vector_status: 'queued' }],
  [5, { ingestion_status: 'processing', vector_status: 'queued' }],
  [9, { ingestion_status: 'done', vector_status: 'processing' }],
];

export const readingTakesMs = 9000;

const chunkLength = 400;

/** A document as it is sent out, with the state of the work on it. */
export function documentRecord(document: StoredDocument, { people, work }: World): ProjectDocument {
  settle(document, work.now());
  const { file, work: job } = document;
  const uploader = people.find(({ id }) => id === document.uploaded_by);
  const stage = job && stageOf(work.now() - job.since, job.isRead);
  const isRead = (stage ?? document).ingestion_status === 'done';
  return {
    ...without(document, 'file', 'work'),
    ext: extensionOf(document.name),
    size: file.bytes.length,
    mime: file.mime,
    uploaded_by_name: uploader?.name,
    uploaded_by_avatar_url: uploader?.avatar_url,
    chunk_count: isRead ? Math.max(1, Math.ceil(file.text.length / chunkLength)) : 0,
    ...stage,
  };
}

function stageOf(passedMs: number, isRead: boolean): Stage | undefined {
  const stage = stages.find(([untilSeconds]) => passedMs < untilSeconds * 1000)?.[1];
  return stage && isRead ? { ...stage, ingestion_status: 'done' } : stage;
}

/** Ends work whose time is over, well or not. */
function settle(document: StoredDocument, now: number) {
  if (!document.work) return;
  const passedMs = now - document.work.since;
  const isBroken = !document.work.isRead && document.name.toLowerCase().includes('broken');
  if (isBroken && passedMs >= 5000) failDocument(document);
  else if (passedMs >= readingTakesMs) finishDocument(document);
}

export function finishDocument(document: StoredDocument) {
  Object.assign(document, {
    work: null,
    ingestion_status: 'done',
    ingestion_error: null,
    vector_status: 'synced',
    vector_synced_at: serverTime(),
  });
}

/** A file that can't be read stays in the queue of the index for good. */
export function failDocument(document: StoredDocument) {
  Object.assign(document, {
    work: null,
    ingestion_status: 'error',
    ingestion_error: 'The file is damaged or protected by a password.',
    vector_status: 'queued',
    vector_synced_at: null,
  });
}
