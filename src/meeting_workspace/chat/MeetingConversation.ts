import { Conversation } from '../../foundation/chat/Conversation';
import type { MeetingChatAnswer } from '../../foundation/records/chat';

const sentTurns = 12;

/** What was asked about one meeting during this visit. It outlives the panel that shows it. */
export class MeetingConversation extends Conversation<Pick<MeetingChatAnswer, 'truncated'>> {
  constructor() {
    super(sentTurns);
  }
}
