import { ApiFailure, detailText } from '../api/failures';
import type { ChatTurn } from '../records/chat';

/** What an answer brings besides its text is in `Extra`. */
export type ConversationMessage<Extra extends object> =
  | { id: string; role: 'user'; content: string }
  | ({ id: string; role: 'assistant'; content: string } & Extra);

export type ConversationState<Extra extends object> = {
  messages: readonly ConversationMessage<Extra>[];
  /** The next question, as far as it is written. */
  draft: string;
  /** A question is on its way. */
  isWaiting: boolean;
  /** Set when the last question got no answer; the reason is empty where the server gave none. */
  failure: { reason: string } | null;
};

/** Sends one question with the turns before it, oldest first. */
type Ask<Extra extends object> = (
  message: string,
  history: ChatTurn[],
) => Promise<{ content: string } & Extra>;

const newId = (role: ChatTurn['role']): string => `${role}-${Date.now()}`;

/**
 * The questions that a user asks the assistant, and its answers. Owns what was said, what is being
 * written, and the one question on its way; leaves the request to its caller, texts and scrolling to
 * the screen.
 */
export class Conversation<Extra extends object> {
  readonly #sentTurns: number;
  readonly #listeners = new Set<() => void>();
  #state: ConversationState<Extra> = { messages: [], draft: '', isWaiting: false, failure: null };

  /** At most so many earlier turns go along with a question. A greeting counts as the first. */
  constructor(sentTurns: number, greeting?: { content: string } & Extra) {
    this.#sentTurns = sentTurns;
    if (greeting) this.#change({ messages: [{ ...greeting, id: 'greeting', role: 'assistant' }] });
  }

  readonly getSnapshot = (): ConversationState<Extra> => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  readonly setDraft = (draft: string): void => this.#change({ draft });

  /** Asks what is written. A question without an answer stays in the conversation. */
  async send(ask: Ask<Extra>): Promise<void> {
    const { draft, isWaiting, messages } = this.#state;
    const question = draft.trim();
    if (!question || isWaiting) return;
    const history = messages
      .slice(-this.#sentTurns)
      .map(({ role, content }) => ({ role, content }));
    this.#change({
      messages: [...messages, { id: newId('user'), role: 'user', content: question }],
      draft: '',
      isWaiting: true,
      failure: null,
    });
    try {
      const answer = await ask(question, history);
      if (!answer.content?.trim()) throw new ApiFailure('The answer is empty.');
      const answered = { ...answer, id: newId('assistant'), role: 'assistant' } as const;
      this.#change({ messages: [...this.#state.messages, answered], isWaiting: false });
    } catch (error) {
      this.#change({ failure: { reason: detailText(error, '') }, isWaiting: false });
    }
  }

  #change(changes: Partial<ConversationState<Extra>>) {
    this.#state = { ...this.#state, ...changes };
    for (const listener of this.#listeners) listener();
  }
}
