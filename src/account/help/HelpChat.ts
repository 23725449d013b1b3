import { apiClient } from '../../foundation/api/apiClient';
import { slowLimits } from '../../foundation/api/timeLimits';
import { Conversation, type ConversationMessage } from '../../foundation/chat/Conversation';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ChatTurn } from '../../foundation/records/chat';
import { helpTexts } from './help.texts';

export type HelpChatMessage = ConversationMessage<object>;

type HelpChatRequest = { message: string; language: UiLanguage; history: ChatTurn[] };
type HelpChatAnswer = { answer?: string | null };

const sentTurns = 8;

/**
 * One conversation with the support assistant, in one language. It begins with the assistant's
 * greeting, and a question that fails is answered, too: so both are part of what is sent along.
 */
export class HelpChat extends Conversation<object> {
  readonly language: UiLanguage;

  constructor(language: UiLanguage) {
    super(sentTurns, { content: helpTexts[language].assistantGreeting });
    this.language = language;
  }

  /** Asks what is written, or `question` in place of it. */
  readonly ask = (question?: string): void => {
    if (question && !this.getSnapshot().isWaiting) this.setDraft(question);
    void this.send(async (message, history) => ({
      content: await this.#answer({ message, language: this.language, history }),
    }));
  };

  async #answer(request: HelpChatRequest): Promise<string> {
    const failure = helpTexts[this.language].assistantError;
    try {
      const { data } = await apiClient.post<HelpChatAnswer>(
        '/api/v1/faq/chat',
        request,
        slowLimits,
      );
      return data.answer?.trim() ? data.answer : failure;
    } catch {
      return failure;
    }
  }
}
