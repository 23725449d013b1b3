import type { IssueComment } from '../../../foundation/records/issue';
import { DraftStore } from '../../../foundation/stores/DraftStore';
import type { Readable } from '../../../foundation/stores/Store';
import type { RequestId } from '../../rules/stableRequestId';
import type { IssueCommentRequest } from './buildIssueCommentPayload';

/** A file that waits for its comment. */
export type StagedAttachment = {
  file: File;
  /** The server takes a file only once under it. */
  requestId: string;
  /** Null until it has arrived. */
  attachmentId: string | null;
};

export type CommentDraft = {
  body: string;
  mentions: readonly string[];
  /** Where the task shall go; null leaves it where it is. */
  statusId: string | null;
  assignees: readonly string[];
  files: readonly StagedAttachment[];
  /** An old comment that is being changed. */
  edited: IssueComment | null;
  isSending: boolean;
  /** What was sent, until the server says what became of it. Meanwhile nothing else may be sent. */
  request: IssueCommentRequest | null;
  /** The next comment was begun behind that one before its answer got lost. */
  isNextBegun: boolean;
  /** Kept while the same comment is tried again. */
  requestId: RequestId | null;
};

export const emptyDraft: CommentDraft = {
  body: '',
  mentions: [],
  statusId: null,
  assignees: [],
  files: [],
  edited: null,
  isSending: false,
  request: null,
  isNextBegun: false,
  requestId: null,
};

/** Whether something would be lost with the draft. */
export const isWritten = (draft: CommentDraft): boolean =>
  draft.request !== null ||
  draft.body.trim() !== '' ||
  draft.statusId !== null ||
  [draft.mentions, draft.files, draft.assignees].some((chosen) => chosen.length > 0);

/** Nobody knows whether the comment has arrived. */
export const isUncertain = ({ request, isSending }: CommentDraft): boolean =>
  request !== null && !isSending;

/** By project and issue: they outlive its page, whatever takes the page's place. */
const drafts = new DraftStore(isWritten);

const readDraft = (id: string): CommentDraft => drafts.get(id) ?? emptyDraft;

export const writeDraft = (id: string, fields: Partial<CommentDraft>): void =>
  drafts.set(id, { ...readDraft(id), ...fields });

export const clearDraft = (id: string): void => drafts.remove(id);

export const draftOf = (id: string): Readable<CommentDraft> => ({
  getSnapshot: () => readDraft(id),
  subscribe: (listener) => drafts.subscribe(id, listener),
});
