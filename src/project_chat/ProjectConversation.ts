import { apiClient } from '../foundation/api/apiClient';
import { projectPath } from '../foundation/api/paths';
import { httpStatus } from '../foundation/api/failures';
import {
  Conversation,
  type ConversationMessage,
  type ConversationState,
} from '../foundation/chat/Conversation';
import type { ChatTurn, ProjectChatAnswer, ProjectChatReference } from '../foundation/records/chat';

/** What an answer rests on. */
type Sources = { references?: ProjectChatReference[] | null };

export type ProjectChatMessage = ConversationMessage<Sources>;

export type ProjectConversationState = ConversationState<Sources>;

const sentTurns = 8;
const retryPauseMs = 900;

/** Whether the same question may succeed a moment later. */
function isPassing(error: unknown): boolean {
  const status = httpStatus(error);
  return status === undefined || status >= 500 || [408, 409, 429].includes(status);
}

/** What a user asks about one project. A question that fails in passing is sent once more. */
export class ProjectConversation extends Conversation<Sources> {
  readonly #path: string;

  constructor(projectId: string) {
    super(sentTurns);
    this.#path = `${projectPath(projectId)}/chat`;
  }

  readonly sendProjectChatMessage = (): Promise<void> =>
    this.send(async (message, history) => {
      const { answer, references } = await this.#ask({ message, history });
      return { content: answer, references };
    });

  async #ask(question: { message: string; history: ChatTurn[] }): Promise<ProjectChatAnswer> {
    const post = () => apiClient.post<ProjectChatAnswer>(this.#path, question);
    const { data } = await post().catch(async (error: unknown) => {
      if (!isPassing(error)) throw error;
      await new Promise((resolve) => setTimeout(resolve, retryPauseMs));
      return post();
    });
    return data;
  }
}
