import { expect, it } from 'vitest';
import type {
  DocumentIngestionStatus,
  DocumentVectorStatus,
  ProjectDocument,
} from '../../foundation/records/projectDocument';
import { filterDocuments, filterOptions, noFilters } from './documentFilters';
import { documentKnowledgeStatus } from './documentKnowledgeStatus';
import { replacedNames } from './useDocumentActions';

it.each<[DocumentIngestionStatus, DocumentVectorStatus | null, string, string]>([
  ['error', 'synced', 'error', 'Parse error'],
  ['done', 'synced', 'success', 'Ready'],
  ['done', 'lexical', 'warning', 'Basic search'],
  ['processing', 'error', 'error', 'Knowledge update error'],
  ['processing', 'queued', 'loading', 'Preparing'],
  ['done', 'processing', 'loading', 'Preparing'],
  ['done', 'queued', 'loading', 'Queued'],
  ['pending', null, 'loading', 'Queued'],
])('a document that is %s and %s in the index: %s', (ingestion, vector, state, label) => {
  const document = { ingestion_status: ingestion, vector_status: vector };
  expect(documentKnowledgeStatus(document, 'en')).toMatchObject({ state, label });
});

it('names each replaced document once, and only where the names read exactly alike', () => {
  const files = ['b.txt', 'A.txt', 'b.txt', 'new.txt', 'c.txt', 'b.txt'].map((name) => ({ name }));
  expect(replacedNames(files, [{ name: 'a.txt' }, { name: 'c.txt' }])).toEqual(['b.txt', 'c.txt']);
  const ofMac = { name: 'ガイド.pdf'.normalize('NFD') };
  expect(replacedNames([ofMac], [{ name: 'ガイド.pdf' }])).toEqual(['ガイド.pdf']);
});

it('finds documents by name, type and uploader, and forgets a choice that is no longer there', () => {
  const documents = [
    { name: 'Plan.PDF', ext: 'PDF', uploaded_by: '1', uploaded_by_name: 'Aiko' },
    { name: 'pdf notes.md', ext: 'md', uploaded_by: '1', uploaded_by_name: 'Aiko' },
    { name: 'gates.md', ext: 'md', uploaded_by: '2' },
    { name: 'Quy trình ガイド'.normalize('NFD'), ext: 'md', uploaded_by: '2' },
  ] as ProjectDocument[];
  const options = filterOptions(documents);
  const find = (filters: object) =>
    filterDocuments(documents, { ...noFilters, ...filters }, options).map(({ name }) => name);

  expect(options).toEqual({ types: ['pdf', 'md'], uploaders: ['Aiko', '2'] });
  expect(find({ search: ' PDF ' })).toEqual(['Plan.PDF', 'pdf notes.md']);
  expect(find({ search: 'quy trinh' })).toEqual(find({ search: 'ガイド' }));
  expect(find({ search: 'ガイド' })).toHaveLength(1);
  expect(find({ type: 'md', uploader: 'Aiko' })).toEqual(['pdf notes.md']);
  expect(find({ type: 'csv', uploader: '2', search: 'gates' })).toEqual(['gates.md']);
});
