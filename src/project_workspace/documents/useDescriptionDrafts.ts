import { useCallback, useState } from 'react';
import type { ProjectDocument } from '../../foundation/records/projectDocument';

/** What somebody typed into a description, and the text that it was typed over. */
export type DescriptionDraft = { text: string; over: string };

export type DescriptionDrafts = Readonly<Record<string, DescriptionDraft | undefined>>;

export type DraftActions = {
  type: (document: ProjectDocument, text: string) => void;
  /** The draft has served. What was typed since then stays, over the text that was saved. */
  settle: (documentId: string, draft: DescriptionDraft, saved?: string) => void;
};

const textOf = ({ description }: ProjectDocument) => description ?? '';

/** Nothing was changed on purpose, or the record says the same by now. */
export const isIdle = ({ text, over }: DescriptionDraft, document: ProjectDocument): boolean =>
  [over, textOf(document)].some((known) => known.trim() === text.trim());

/**
 * Descriptions that are being edited, by document. Only typing makes a draft: else a field shows the
 * record, and with it what colleagues write.
 */
export function useDescriptionDrafts() {
  const [drafts, setDrafts] = useState<DescriptionDrafts>({});

  const type = useCallback<DraftActions['type']>((document, text) => {
    setDrafts((held) => {
      const over = held[document.id]?.over ?? textOf(document);
      return { ...held, [document.id]: { text, over } };
    });
  }, []);

  const settle = useCallback<DraftActions['settle']>((documentId, draft, saved = draft.over) => {
    setDrafts((held) => {
      const now = held[documentId];
      if (!now) return held;
      return {
        ...held,
        [documentId]: now.text === draft.text ? undefined : { ...now, over: saved },
      };
    });
  }, []);

  return { drafts, type, settle };
}
