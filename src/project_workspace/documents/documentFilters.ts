import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { foldSearchText } from '../../foundation/text/foldSearchText';

export type DocumentFilters = {
  /** Looked for in the names. */
  search: string;
  /** An extension in lower case, or "all". */
  type: string;
  /** An uploader's label, or "all". */
  uploader: string;
};

export const noFilters: DocumentFilters = { search: '', type: 'all', uploader: 'all' };

const typeOf = ({ ext }: ProjectDocument) => (ext ?? '').toLowerCase();

const uploaderOf = (document: ProjectDocument) => document.uploaded_by_name || document.uploaded_by;

/** What the filters offer, in the order in which it first appears. */
export const filterOptions = (documents: readonly ProjectDocument[]) => ({
  types: [...new Set(documents.map(typeOf))],
  uploaders: [...new Set(documents.map(uploaderOf))],
});

export type FilterOptions = ReturnType<typeof filterOptions>;

export function filterDocuments(
  documents: readonly ProjectDocument[],
  { search, type, uploader }: DocumentFilters,
  { types, uploaders }: FilterOptions,
): readonly ProjectDocument[] {
  const wanted = foldSearchText(search).trim();
  // A choice whose last document is gone is no longer offered, and must not hide the others.
  const isAnyType = !types.includes(type);
  const isAnyUploader = !uploaders.includes(uploader);
  return documents.filter(
    (document) =>
      foldSearchText(document.name).includes(wanted) &&
      (isAnyType || typeOf(document) === type) &&
      (isAnyUploader || uploaderOf(document) === uploader),
  );
}
