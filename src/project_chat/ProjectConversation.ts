import { apiClient } from '../foundation/api/apiClient';
import { projectPath } from '../foundation/api/paths';
import { httpStatus, isCancelled } from '../foundation/api/failures';
import { slowLimits } from '../foundation/api/timeLimits';
import {
  Conversation,
  type ConversationMessage,
  type ConversationState,
} from '../foundation/chat/Conversation';
import { DraftStore } from '../foundation/stores/DraftStore';
import type { ChatTurn, ProjectChatAnswer, ProjectChatReference } from '../foundation/records/chat';

/** What an answer rests on. */
type Sources = { references?: ProjectChatReference[] | null };

export type ProjectChatMessage = ConversationMessage<Sources>;

export type ProjectConversationState = ConversationState<Sources>;

const sentTurns = 8;
const retryPauseMs = 900;

/** Whether the same question may succeed a moment later, and whoever has asked it is still there. */
function isPassing(error: unknown): boolean {
  if (isCancelled(error)) return false;
  const status = httpStatus(error);
  return status === undefined || status >= 500 || [408, 409, 429].includes(status);
}

/** By project: a question that is being written outlives its conversation. */
const drafts = new DraftStore<string>((draft) => draft.trim() !== '');

/** What a user asks about one project. A question that fails in passing is sent once more. */
export class ProjectConversation extends Conversation<Sources> {
  readonly #projectId: string;

  constructor(projectId: string) {
    super(sentTurns);
    this.#projectId = projectId;
    this.patch({ draft: drafts.get(projectId) ?? '' });
  }

  override readonly setDraft = (draft: string): void => {
    this.patch({ draft });
    drafts.set(this.#projectId, draft);
  };

  readonly sendProjectChatMessage = (): Promise<void> => {
    const answered = this.send(async (message, history) => {
      const { answer, references } = await this.#ask({ message, history });
      return { content: answer, references };
    });
    // What was sent has left the field by now.
    drafts.set(this.#projectId, this.getSnapshot().draft);
    return answered;
  };

  async #ask(question: { message: string; history: ChatTurn[] }): Promise<ProjectChatAnswer> {
    const path = `${projectPath(this.#projectId)}/chat`;
    const post = () => apiClient.post<ProjectChatAnswer>(path, question, slowLimits);
    const { data } = await post().catch(async (error: unknown) => {
      if (!isPassing(error)) throw error;
      await new Promise((resolve) => setTimeout(resolve, retryPauseMs));
      return post();
    });
    return data;
  }
}
