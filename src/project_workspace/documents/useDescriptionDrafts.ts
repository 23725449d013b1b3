import { useMemo } from 'react';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { DraftStore } from '../../foundation/stores/DraftStore';
import { useStored } from '../../foundation/stores/useStored';

export type DescriptionDraft = {
  /** What somebody typed into a description. */
  text: string;
  /** The text that it was typed over. */
  over: string;
};

export type DescriptionDrafts = Readonly<Record<string, DescriptionDraft | undefined>>;

const textOf = ({ description }: ProjectDocument) => description ?? '';

/** Nothing was changed on purpose, or the record says the same by now. */
export const isIdle = ({ text, over }: DescriptionDraft, document: ProjectDocument): boolean =>
  [over, textOf(document)].some((known) => known.trim() === text.trim());

/** By project: a description that could not be saved outlives the page. */
const draftsByProject = new DraftStore<DescriptionDrafts>((drafts) =>
  Object.values(drafts).some((draft) => draft && draft.text.trim() !== draft.over.trim()),
);
const noDrafts: DescriptionDrafts = {};

/**
 * Descriptions that are being edited, by document. Only typing makes a draft: else a field shows the
 * record, and with it what colleagues write.
 */
export function useDescriptionDrafts(projectId: string) {
  const drafts = useStored(draftsByProject, projectId) ?? noDrafts;

  const actions = useMemo(() => {
    const change = (
      documentId: string,
      next: (now: DescriptionDraft | undefined) => DescriptionDraft | undefined,
    ) => {
      const held = draftsByProject.get(projectId) ?? noDrafts;
      draftsByProject.set(projectId, { ...held, [documentId]: next(held[documentId]) });
    };
    return {
      draftOf: (documentId: string) => draftsByProject.get(projectId)?.[documentId],
      type: (document: ProjectDocument, text: string) =>
        change(document.id, (now) => ({ text, over: now?.over ?? textOf(document) })),
      /** The draft has served. What was typed since then stays, over the text that was saved. */
      settle: (documentId: string, draft: DescriptionDraft, saved = draft.over) =>
        change(documentId, (now) =>
          now && now.text !== draft.text ? { text: now.text, over: saved } : undefined,
        ),
      drop: (documentId: string) => change(documentId, () => undefined),
    };
  }, [projectId]);

  return { drafts, ...actions };
}
