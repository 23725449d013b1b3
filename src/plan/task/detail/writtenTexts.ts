import type { TaskChecklistItem } from '../../../foundation/records/plan';
import { DraftStore } from '../../../foundation/stores/DraftStore';
import { useStored } from '../../../foundation/stores/useStored';
import { usePlan } from '../../state/PlanContext';

export type CommentText = { body: string; mentioned_user_ids: string[] };

type WrittenTexts = {
  comment: CommentText;
  /** An old comment being changed; the new one waits meanwhile. */
  edited: (CommentText & { id: string }) | null;
  /** A comment that was sent, but nobody said that it arrived. */
  lost: { body: string; knownIds: readonly string[]; at: number } | null;
  /** Null while it is as the task has it. */
  blockedReason: string | null;
  /** It has its id from the first letter on, so that adding it twice adds it once. */
  item: TaskChecklistItem | null;
  /** Items on their way into the checklist. */
  sentItems: readonly TaskChecklistItem[];
};

export const emptyComment: CommentText = { body: '', mentioned_user_ids: [] };

const nothingWritten: WrittenTexts = {
  comment: emptyComment,
  edited: null,
  lost: null,
  blockedReason: null,
  item: null,
  sentItems: [],
};

/**
 * By project and task: what was typed in its dialog and not saved yet. It is still there when the dialog comes
 * back, be it after the editor, after a move, or because it was closed by mistake.
 */
const texts = new DraftStore<WrittenTexts>(
  ({ comment, edited, blockedReason, item, sentItems }) =>
    edited !== null ||
    blockedReason !== null ||
    sentItems.length > 0 ||
    `${comment.body}${item?.text ?? ''}`.trim() !== '',
);

export const readTexts = (id: string): WrittenTexts => texts.get(id) ?? nothingWritten;

export function writeTexts(id: string, fields: Partial<WrittenTexts>): void {
  const { lost, ...others } = readTexts(id);
  // Whoever has emptied the field writes another comment, not the lost one anew.
  const isBegunAnew = fields.comment?.body === '';
  texts.set(id, { ...others, lost: isBegunAnew ? null : lost, ...fields });
}

export function useWrittenTexts(taskId: string) {
  const id = `${usePlan().projectId}/${taskId}`;
  const written = useStored(texts, id) ?? nothingWritten;
  return {
    ...written,
    /** What is written by now, for whoever has waited for an answer. */
    read: () => readTexts(id),
    write: (fields: Partial<WrittenTexts>) => writeTexts(id, fields),
  };
}
