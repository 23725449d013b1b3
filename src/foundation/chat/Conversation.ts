import { ApiFailure, detailText, httpStatus } from '../api/failures';
import type { ChatTurn } from '../records/chat';
import { Store } from '../stores/Store';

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
export class Conversation<Extra extends object> extends Store<ConversationState<Extra>> {
  readonly #sentTurns: number;

  /** At most so many earlier turns go along with a question. A greeting counts as the first. */
  constructor(sentTurns: number, greeting?: { content: string } & Extra) {
    super({
      messages: greeting ? [{ ...greeting, id: 'greeting', role: 'assistant' }] : [],
      draft: '',
      isWaiting: false,
      failure: null,
    });
    this.#sentTurns = sentTurns;
  }

  readonly setDraft = (draft: string): void => this.patch({ draft });

  /** Asks what is written. A question without an answer stays in the conversation. */
  async send(ask: Ask<Extra>): Promise<void> {
    const { draft, isWaiting, messages } = this.getSnapshot();
    const question = draft.trim();
    if (!question || isWaiting) return;
    const history = messages
      .slice(-this.#sentTurns)
      .map(({ role, content }) => ({ role, content }));
    this.patch({
      messages: [...messages, { id: newId('user'), role: 'user', content: question }],
      draft: '',
      isWaiting: true,
      failure: null,
    });
    try {
      const answer = await ask(question, history);
      if (!answer.content?.trim()) throw new ApiFailure('The answer is empty.');
      const answered = { ...answer, id: newId('assistant'), role: 'assistant' } as const;
      this.patch({ messages: [...this.getSnapshot().messages, answered], isWaiting: false });
    } catch (error) {
      this.patch({ failure: { reason: detailText(error, '') }, isWaiting: false });
      // The session has ended, and signing in takes the place of this screen.
      if (httpStatus(error) === 401)
        this.setDraft(`${question}\n${this.getSnapshot().draft}`.trimEnd());
    }
  }
}
