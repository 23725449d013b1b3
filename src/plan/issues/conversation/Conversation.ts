import { apiClient } from '../../../foundation/api/apiClient';
import { httpStatus, isCancelled } from '../../../foundation/api/failures';
import { newId } from '../../../foundation/ids';
import type {
  Issue,
  IssueAttachment,
  IssueComment,
  IssueCommentResult,
} from '../../../foundation/records/issue';
import { isSameData } from '../../../foundation/stores/isSameData';
import { type Readable, Store, watch } from '../../../foundation/stores/Store';
import { mayHaveArrived } from '../../../foundation/api/mayHaveArrived';
import { deleteIfThere } from '../../../foundation/api/deleteIfThere';
import { writtenSince } from '../../../foundation/text/writtenSince';
import type { EntryPages } from '../../rules/EntryPages';
import { stableRequestId } from '../../rules/stableRequestId';
import { issueAttachmentProblem } from '../attachments/attachmentRules';
import { uploadStaged } from '../attachments/uploadStaged';
import { issueProblem, IssueRefusal } from '../texts/issueErrorMessage';
import type { IssueTextKey } from '../texts/issueText';
import {
  buildIssueCommentPayload,
  type CommentComposerInput,
  type IssueCommentRequest,
} from './buildIssueCommentPayload';
import {
  clearDraft,
  type CommentDraft,
  draftOf,
  emptyDraft,
  type StagedAttachment,
  writeDraft,
} from './commentDrafts';
import { ConversationPages } from './ConversationPages';

type ConversationOptions = {
  /** Of the comment being written. */
  draftId: string;
  /** The issue's own address. */
  path: string;
  issue: Readable<Issue | null>;
  /** The columns of the issue's plan are being rearranged. */
  areColumnsDirty: Readable<boolean>;
  /** Takes over what a comment has changed; without an answer the issue is to be read anew. */
  onChanged: (result?: IssueCommentResult) => Promise<void>;
  files: EntryPages<IssueAttachment>;
};

/** Of the composer. */
type ConversationState = { isBusy: boolean; problem: IssueTextKey | null };

/** What the composer holds, with the names under which its files are sent standing for the files. */
const inputOf = (draft: CommentDraft): CommentComposerInput => ({
  body: draft.body,
  mentions: draft.mentions,
  statusId: draft.statusId ?? '',
  assignees: draft.assignees,
  attachmentIds: draft.files.map(({ attachmentId, requestId }) => attachmentId ?? requestId),
});

export const canPost = (issue: Issue, draft: CommentDraft): boolean =>
  buildIssueCommentPayload(issue, inputOf(draft)) !== null;

/**
 * What is said about an issue, and the comment being written. Owns that no comment is posted twice:
 * one of which nobody knows whether it arrived can only be sent again as it was. Leaves the issue
 * itself to its page.
 */
export class Conversation {
  readonly entries: ConversationPages;
  readonly files: EntryPages<IssueAttachment>;
  readonly areColumnsDirty: Readable<boolean>;
  readonly draft: Readable<CommentDraft>;
  readonly state = new Store<ConversationState>({ isBusy: false, problem: null });
  readonly #options: ConversationOptions;

  constructor(options: ConversationOptions) {
    this.#options = options;
    this.entries = new ConversationPages(options.path);
    this.files = options.files;
    this.areColumnsDirty = options.areColumnsDirty;
    this.draft = draftOf(options.draftId);
  }

  /** Reads, and follows the issue, until the returned function is called. */
  readonly open = (): (() => void) => {
    void this.loadConversation();
    const ends = [watch(this.#options.issue, this.#followStatus), this.#followSending()];
    return () => {
      this.entries.drop();
      ends.forEach((end) => end());
    };
  };

  readonly loadConversation = (): Promise<void> => this.entries.load();

  // The composer

  readonly write = (fields: Partial<CommentDraft>): void =>
    writeDraft(this.#options.draftId, fields);

  /** Empties the composer. */
  readonly resetComposer = (): void => {
    clearDraft(this.#options.draftId);
    this.state.patch({ problem: null });
  };

  readonly edit = (comment: IssueComment): void => {
    const { body, mentioned_user_ids: mentions } = comment;
    this.state.patch({ problem: null });
    this.write({ ...emptyDraft, edited: comment, body: body ?? '', mentions: mentions ?? [] });
  };

  /** All of them, or none when one can't be attached. */
  readonly addFiles = (files: readonly File[]): void => {
    const problem = files.map(issueAttachmentProblem).find(Boolean) ?? null;
    this.state.patch({ problem });
    if (problem) return;
    const staged = files.map((file) => ({ file, requestId: newId(), attachmentId: null }));
    this.write({ files: [...this.#draft.files, ...staged] });
  };

  readonly removeFile = ({ requestId, attachmentId }: StagedAttachment): Promise<void> =>
    this.#run(async () => {
      if (attachmentId)
        await deleteIfThere(`${this.files.path}/${encodeURIComponent(attachmentId)}`);
      this.write({ files: this.#draft.files.filter((file) => file.requestId !== requestId) });
    });

  /** Posts the comment, or saves the old one that was changed. */
  readonly submitIssueComment = async (): Promise<void> => {
    if (this.entries.getSnapshot().isLoading) return;
    await this.#run(async () => {
      this.write({ isSending: true });
      try {
        await (this.#draft.edited ? this.#saveEdited(this.#draft.edited) : this.#post());
      } finally {
        if (this.#draft.isSending) this.write({ isSending: false });
      }
    });
  };

  /** Fails as its request does. */
  readonly remove = async ({ id }: IssueComment): Promise<void> => {
    await deleteIfThere(`${this.#options.path}/comments/${encodeURIComponent(id)}`);
    if (this.#draft.edited?.id === id) this.resetComposer();
    await this.#readAgain();
  };

  /** After a refusal: takes over what others have changed. Only an old comment gives way to it. */
  readonly refreshConversationDraft = (): Promise<void> =>
    this.#run(async () => {
      const { edited } = this.#draft;
      if (edited) await this.#refreshEdited(edited);
      else await this.#options.onChanged();
      await this.loadConversation();
      this.write({ requestId: null });
    });

  get #draft(): CommentDraft {
    return this.draft.getSnapshot();
  }

  async #run(action: () => Promise<void>): Promise<void> {
    if (this.state.getSnapshot().isBusy) return;
    this.state.set({ isBusy: true, problem: null });
    try {
      await action();
    } catch (failure) {
      if (!isCancelled(failure)) this.state.patch({ problem: issueProblem(failure) });
    } finally {
      this.state.patch({ isBusy: false });
    }
  }

  /** A step that the user chose stays chosen, until the task has reached it. */
  readonly #followStatus = (issue: Issue | null) => {
    const { statusId } = this.#draft;
    if (issue && statusId && statusId === issue.task_status_id) this.write({ statusId: null });
  };

  /** A comment may have been on its way when its page was left, and arrive when the page is back. */
  #followSending() {
    let wasSending = this.#draft.isSending;
    return this.draft.subscribe(() => {
      const { isSending } = this.#draft;
      if (wasSending && !isSending && !this.state.getSnapshot().isBusy) void this.#readAgain();
      wasSending = isSending;
    });
  }

  async #readAgain() {
    await Promise.all([this.loadConversation(), this.#options.onChanged()]);
  }

  async #saveEdited(edited: IssueComment) {
    const { id, revision } = edited;
    const { body, mentions } = this.#draft;
    if (!body.trim()) throw new IssueRefusal('bodyRequired');
    try {
      await apiClient.patch(`${this.#options.path}/comments/${encodeURIComponent(id)}`, {
        body,
        mentioned_user_ids: mentions,
        expected_revision: revision,
      });
    } catch (failure) {
      // After a lost answer the comment may say already what it shall say.
      const stored = httpStatus(failure) === 409 ? await this.entries.find(id) : undefined;
      const isSaved = stored?.body === body && isSameData(stored.mentioned_user_ids, mentions);
      if (!isSaved) throw failure;
    }
    // The user may have left the page on the way, and begun another one.
    if (this.#draft.edited === edited) this.resetComposer();
    await this.#readAgain();
  }

  async #refreshEdited({ id }: IssueComment) {
    const asked = this.#draft;
    const comment = await this.entries.find(id);
    if (this.#draft !== asked) return;
    if (comment && !comment.deleted) this.edit(comment);
    else this.resetComposer();
  }

  async #post() {
    const wasUncertain = this.#draft.request !== null;
    const request = this.#draft.request ?? (await this.#prepare());
    // Null when it was discarded while its files were on their way.
    if (!request) return;
    try {
      await this.#takePosted(request, await this.#send(request));
      // Others may have written since it was first sent.
      if (wasUncertain) await this.loadConversation();
    } catch (failure) {
      const next = wasUncertain ? null : await this.#afterOthers(request, failure);
      if (!next) throw failure;
      await this.#takePosted(next, await this.#send(next));
    }
  }

  /** The comment once more, when it was refused only because others have changed the issue. */
  async #afterOthers(request: IssueCommentRequest, failure: unknown) {
    const movesTask = request.status_id !== undefined || request.assignee_user_ids !== undefined;
    if (httpStatus(failure) !== 409 || movesTask) return null;
    await this.#readAgain();
    const isNewer = this.#options.issue.getSnapshot()?.revision !== request.expected_revision;
    return isNewer ? this.#prepare(request.body) : null;
  }

  async #send(request: IssueCommentRequest): Promise<IssueCommentResult> {
    const wasUncertain = this.#draft.request !== null;
    this.write({ request });
    const wasOnline = navigator.onLine;
    try {
      const path = `${this.#options.path}/comments`;
      return (await apiClient.post<IssueCommentResult>(path, request)).data;
    } catch (failure) {
      const isAnswered = httpStatus(failure) !== undefined;
      const isThereMaybe = mayHaveArrived(failure) && (isAnswered || wasOnline);
      // One that could not even leave this time may still have arrived the first time.
      const isSettled = isAnswered || !wasUncertain;
      if (this.#draft.request === request) {
        const isNextBegun = this.#draft.body !== request.body;
        this.write(!isThereMaybe && isSettled ? { request: null } : { isNextBegun });
      }
      throw failure;
    }
  }

  async #takePosted(request: IssueCommentRequest, result: IssueCommentResult) {
    this.entries.add(result);
    // The user may have discarded it on the way and begun another one.
    if (this.#draft.request === request) {
      const body = writtenSince(request.body, this.#draft.body);
      this.resetComposer();
      if (body) this.write({ body });
    }
    if (result.attachments) this.files.add(result.attachments);
    else void this.files.load();
    await this.#options.onChanged(result);
  }

  /** The comment as it is to be sent, once its files have arrived. */
  async #prepare(body = this.#draft.body): Promise<IssueCommentRequest | null> {
    const planned = this.#payload(body);
    if (!planned) throw new IssueRefusal('commentChangeRequired');
    if (planned.status_id && this.areColumnsDirty.getSnapshot())
      throw new IssueRefusal('workflowDirty');
    const { files } = this.#draft;
    for (const staged of files) {
      // One after the other: what has arrived need not be sent again when the next one fails.
      if (!staged.attachmentId) await this.#upload(staged);
    }
    const isStaged = ({ requestId }: StagedAttachment) =>
      this.#draft.files.some((file) => file.requestId === requestId);
    const payload = files.every(isStaged) && this.#payload(body);
    if (!payload) return null;
    const requestId = stableRequestId(this.#draft.requestId, payload);
    this.write({ requestId });
    return { ...payload, request_id: requestId.id };
  }

  #payload(body: string) {
    const issue = this.#options.issue.getSnapshot();
    return issue && buildIssueCommentPayload(issue, { ...inputOf(this.#draft), body });
  }

  async #upload({ file, requestId }: StagedAttachment) {
    const attachmentId = await uploadStaged(this.files.path, file, requestId);
    this.write({
      files: this.#draft.files.map((staged) =>
        staged.requestId === requestId ? { ...staged, attachmentId } : staged,
      ),
    });
  }
}
