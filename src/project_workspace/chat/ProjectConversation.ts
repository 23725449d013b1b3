import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure, detailText, httpStatus } from '../../foundation/api/failures';
import type {
  ChatTurn,
  ProjectChatAnswer,
  ProjectChatReference,
} from '../../foundation/records/chat';

export type ProjectChatMessage = ChatTurn & {
  id: string;
  /** What an answer rests on. */
  references?: ProjectChatReference[] | null;
};

export type ProjectConversationState = {
  messages: readonly ProjectChatMessage[];
  /** The next question, as far as it is written. */
  draft: string;
  /** A question is on its way. */
  isWaiting: boolean;
  /** Set when the last question got no answer; the reason is empty where the server gave none. */
  failure: { reason: string } | null;
};

const sentTurns = 8;
const retryPauseMs = 900;

const withId = (message: Omit<ProjectChatMessage, 'id'>): ProjectChatMessage => ({
  ...message,
  id: `${message.role}-${Date.now()}`,
});

/** Whether the same question may succeed a moment later. */
function isPassing(error: unknown): boolean {
  const status = httpStatus(error);
  return status === undefined || status >= 500 || [408, 409, 429].includes(status);
}

/**
 * The questions that a user asks about one project, and their answers. Owns what was said, what is
 * being written, and the one question on its way; leaves texts and scrolling to the panel.
 */
export class ProjectConversation {
  readonly #path: string;
  readonly #listeners = new Set<() => void>();
  #state: ProjectConversationState = { messages: [], draft: '', isWaiting: false, failure: null };

  constructor(projectId: string) {
    this.#path = `/api/v1/projects/${projectId}/chat`;
  }

  readonly getSnapshot = (): ProjectConversationState => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  readonly setDraft = (draft: string): void => this.#change({ draft });

  /** Asks what is written. A question without an answer stays in the conversation. */
  readonly sendProjectChatMessage = async (): Promise<void> => {
    const { draft, isWaiting, messages } = this.#state;
    const message = draft.trim();
    if (!message || isWaiting) return;
    const history = messages.slice(-sentTurns).map(({ role, content }) => ({ role, content }));
    this.#change({
      messages: [...messages, withId({ role: 'user', content: message })],
      draft: '',
      isWaiting: true,
      failure: null,
    });
    try {
      const { answer, references } = await this.#ask({ message, history });
      const reply = withId({ role: 'assistant', content: answer, references });
      this.#change({ messages: [...this.#state.messages, reply], isWaiting: false });
    } catch (error) {
      this.#change({ failure: { reason: detailText(error, '') }, isWaiting: false });
    }
  };

  async #ask(question: { message: string; history: ChatTurn[] }): Promise<ProjectChatAnswer> {
    const post = () => apiClient.post<ProjectChatAnswer>(this.#path, question);
    const { data } = await post().catch(async (error: unknown) => {
      if (!isPassing(error)) throw error;
      await new Promise((resolve) => setTimeout(resolve, retryPauseMs));
      return post();
    });
    if (!data.answer?.trim()) throw new ApiFailure('The answer is empty.');
    return data;
  }

  #change(changes: Partial<ProjectConversationState>) {
    this.#state = { ...this.#state, ...changes };
    for (const listener of this.#listeners) listener();
  }
}
