import { apiClient } from '../../../foundation/api/apiClient';
import type { ScheduleTask, TaskActivity, TaskComment } from '../../../foundation/records/plan';
import { mayHaveArrived } from '../../../foundation/api/mayHaveArrived';
import { deleteIfThere } from '../../../foundation/api/deleteIfThere';
import { rememberedMs } from '../../../foundation/lists/postOnce';
import { writtenSince } from '../../../foundation/text/writtenSince';
import { type RequestId, stableRequestId } from '../../rules/stableRequestId';
import type { ProjectPlan } from '../../state/ProjectPlan';
import { EntryPages, type Page } from '../../rules/EntryPages';
import { type CommentText, emptyComment, readTexts, writeTexts } from './writtenTexts';

const pageSize = { limit: 30 };

/**
 * What the dialog of one task reads and sends: changes of the task, its comments, its history. Fails
 * as its requests do; what was typed stays in `writtenTexts` until it has arrived.
 */
export class TaskDesk {
  readonly comments: EntryPages<TaskComment>;
  readonly activity: EntryPages<TaskActivity>;
  readonly #plan: ProjectPlan;
  readonly #textsId: string;
  readonly #commentsPath: string;
  /** Kept while the same change is tried again. */
  #request: RequestId | null = null;

  constructor(plan: ProjectPlan, task: ScheduleTask) {
    const planPath = `${plan.versions.path}/${encodeURIComponent(task.schedule_id)}`;
    const path = `${planPath}/tasks/${encodeURIComponent(task.id)}`;
    this.#plan = plan;
    this.#textsId = `${plan.projectId}/${task.id}`;
    this.#commentsPath = `${path}/comments`;
    this.comments = new EntryPages(this.#commentsPath, pageSize);
    this.activity = new EntryPages(`${path}/activity`, pageSize);
  }

  /** `keep` is for somebody who is back: what was read further on stays. */
  readonly load = (options?: { keep: boolean }): void => {
    void this.comments.load(options);
    void this.activity.load(options);
  };

  /** `task` is the plan's newest copy. */
  readonly change = async (task: ScheduleTask, updates: Partial<ScheduleTask>): Promise<void> => {
    this.#plan.error.set(null);
    this.#request = stableRequestId(this.#request, { revision: task.revision, updates });
    await this.#plan.changeTask(task, updates, this.#request.id);
    this.#request = null;
    this.load();
  };

  /** Sends the comment being written, or the changed one. */
  readonly sendComment = async (): Promise<void> => {
    const { comment, edited } = readTexts(this.#textsId);
    if (edited) {
      await this.#editComment(edited.id, edited);
      // The user may have left the page on the way, and begun another one.
      if (readTexts(this.#textsId).edited === edited) writeTexts(this.#textsId, { edited: null });
    } else {
      await this.#postOnce(comment);
      const body = writtenSince(comment.body, readTexts(this.#textsId).comment.body);
      writeTexts(this.#textsId, { comment: { ...emptyComment, body }, lost: null });
    }
    this.load();
  };

  /** Brings an old comment back to the composer. */
  readonly beginEditing = ({ id, body, mentioned_user_ids: mentions }: TaskComment): void =>
    writeTexts(this.#textsId, {
      edited: { id, body: body ?? '', mentioned_user_ids: mentions ?? [] },
    });

  readonly deleteComment = async (commentId: string): Promise<void> => {
    await deleteIfThere(`${this.#commentsPath}/${encodeURIComponent(commentId)}`);
    if (readTexts(this.#textsId).edited?.id === commentId)
      writeTexts(this.#textsId, { edited: null });
    this.load();
  };

  /** The server can't tell a comment sent twice from two alike, so after a lost answer we look first. */
  async #postOnce(comment: CommentText) {
    const { lost } = readTexts(this.#textsId);
    const isRecent = lost && Date.now() - lost.at < rememberedMs;
    if (isRecent && (await this.#findLost(comment))) return;
    const body = comment.body.trim();
    const knownIds = (await this.#readEnds()).map(({ id }) => id);
    try {
      await apiClient.post(this.#commentsPath, { ...comment, body });
    } catch (error) {
      if (!mayHaveArrived(error)) throw error;
      writeTexts(this.#textsId, { lost: { body, knownIds, at: Date.now() } });
      if (!(await this.#findLost(comment).catch(() => false))) throw error;
    }
  }

  /** Whether the lost comment has arrived; if so, it then says what is written now. */
  async #findLost(comment: CommentText): Promise<boolean> {
    const { lost } = readTexts(this.#textsId);
    const arrived = (await this.#readEnds({ anew: true })).find(
      ({ id, body, created_by: author }) =>
        author === this.#plan.userId && body === lost?.body && !lost.knownIds.includes(id),
    );
    if (!arrived) return false;
    if (comment.body.trim() !== arrived.body) await this.#editComment(arrived.id, comment);
    return true;
  }

  /** The first and the last comments: some servers begin with the newest, others with the oldest. */
  async #readEnds(options?: { anew: boolean }): Promise<readonly TaskComment[]> {
    const first = await this.#readComments(options);
    const { total } = this.comments.getSnapshot();
    if (total <= first.length) return first;
    const params = { ...pageSize, offset: Math.max(0, total - pageSize.limit) };
    const { data } = await apiClient.get<Page<TaskComment>>(this.#commentsPath, {
      params,
      fresh: true,
    });
    return [...first, ...data.items];
  }

  async #readComments({ anew = false } = {}): Promise<readonly TaskComment[]> {
    const { items } = this.comments.getSnapshot();
    if (items && !anew) return items;
    if (await this.comments.load({ fresh: true })) return this.comments.getSnapshot().items ?? [];
    throw new Error('Nobody knows which comments there are.');
  }

  #editComment(commentId: string, { body, mentioned_user_ids }: CommentText) {
    const path = `${this.#commentsPath}/${encodeURIComponent(commentId)}`;
    return apiClient.patch(path, { body: body.trim(), mentioned_user_ids });
  }
}
