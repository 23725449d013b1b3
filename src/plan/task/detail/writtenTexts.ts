import type { TaskChecklistItem } from '../../../foundation/records/plan';
import { DraftStore } from '../../../foundation/stores/DraftStore';
import { useStored } from '../../../foundation/stores/useStored';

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
};

export const emptyComment: CommentText = { body: '', mentioned_user_ids: [] };

const nothingWritten: WrittenTexts = {
  comment: emptyComment,
  edited: null,
  lost: null,
  blockedReason: null,
  item: null,
};

/**
 * By task: what was typed in its dialog and not saved yet. It is still there when the dialog comes
 * back, be it after the editor, after a move, or because it was closed by mistake.
 */
const texts = new DraftStore<WrittenTexts>(
  ({ comment, edited, blockedReason, item }) =>
    edited !== null || blockedReason !== null || `${comment.body}${item?.text ?? ''}`.trim() !== '',
);

export const readTexts = (taskId: string): WrittenTexts => texts.get(taskId) ?? nothingWritten;

export function writeTexts(taskId: string, fields: Partial<WrittenTexts>): void {
  const { lost, ...others } = readTexts(taskId);
  // Whoever has emptied the field writes another comment, not the lost one anew.
  const isBegunAnew = fields.comment?.body === '';
  texts.set(taskId, { ...others, lost: isBegunAnew ? null : lost, ...fields });
}

export const useWrittenTexts = (taskId: string): WrittenTexts =>
  useStored(texts, taskId) ?? nothingWritten;
