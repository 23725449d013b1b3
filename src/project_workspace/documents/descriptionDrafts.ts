import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { DraftStore } from '../../foundation/stores/DraftStore';
import { useStored } from '../../foundation/stores/useStored';
import { useWorkspace } from '../page/workspaceContext';

type DescriptionDraft = {
  /** What somebody typed into a description. */
  text: string;
  /** The text that it was typed over. */
  over: string;
};

const textOf = ({ description }: ProjectDocument) => description ?? '';

/** Nothing was changed on purpose, or the record says the same by now. */
export const isIdle = ({ text, over }: DescriptionDraft, document: ProjectDocument): boolean =>
  [over, textOf(document)].some((known) => known.trim() === text.trim());

/**
 * By project and document. Only typing makes a draft: else a field shows the record, and with it what
 * colleagues write. A description that could not be saved outlives the page.
 */
export const descriptionDrafts = new DraftStore<DescriptionDraft>(
  ({ text, over }) => text.trim() !== over.trim(),
);

export const useDescriptionDraft = (documentId = ''): DescriptionDraft | undefined =>
  useStored(descriptionDrafts, `${useWorkspace().project.id}/${documentId}`);

export function typeDescription(key: string, document: ProjectDocument, text: string): void {
  const { over = textOf(document) } = descriptionDrafts.get(key) ?? {};
  descriptionDrafts.set(key, { text, over });
}

/** The draft has served. What was typed since then stays, over the text that was saved. */
export function settleDescription(key: string, draft: DescriptionDraft, saved = draft.over): void {
  const { text } = descriptionDrafts.get(key) ?? draft;
  if (text === draft.text) descriptionDrafts.remove(key);
  else descriptionDrafts.set(key, { text, over: saved });
}
