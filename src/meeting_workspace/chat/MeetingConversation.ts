import { Conversation } from '../../foundation/chat/Conversation';
import type { MeetingChatAnswer } from '../../foundation/records/chat';
import { KeyedStore } from '../../foundation/stores/KeyedStore';

const sentTurns = 12;

/** What was asked about one meeting during this visit. It outlives the panel that shows it. */
export class MeetingConversation extends Conversation<Pick<MeetingChatAnswer, 'truncated'>> {
  constructor() {
    super(sentTurns);
  }
}

/** By meeting, while one of its screens makes room for the next: that one goes on with them. */
export const passedConversations = new KeyedStore<MeetingConversation>();
