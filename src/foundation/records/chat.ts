/** One earlier message of a chat with the assistant, as it is sent along with the next question. */
export type ChatTurn = { role: 'user' | 'assistant'; content: string };

/** What an answer rests on. */
export type ProjectChatReference = {
  chunk_id: string;
  source_label: string;
  source_description?: string | null;
};

export type ProjectChatAnswer = {
  /** Markdown. */
  answer: string;
  references?: ProjectChatReference[] | null;
};

export type MeetingChatAnswer = {
  /** Markdown. */
  reply: string;
  /** The meeting was too long: only its most recent part was read. */
  truncated: boolean;
};
