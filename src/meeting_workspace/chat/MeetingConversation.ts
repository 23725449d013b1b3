import { Conversation } from '../../foundation/chat/Conversation';
import type { MeetingChatAnswer } from '../../foundation/records/chat';
import { KeyedStore } from '../../foundation/stores/KeyedStore';

const sentTurns = 12;

/** Questions and answers about one meeting during this visit, kept while the panel is closed. */
export class MeetingConversation extends Conversation<Pick<MeetingChatAnswer, 'truncated'>> {
  constructor() {
    super(sentTurns);
  }
}

/** Conversations by meeting, from a closing screen to the next one: its chat would begin empty. */
export const passedConversations = new KeyedStore<MeetingConversation>();
