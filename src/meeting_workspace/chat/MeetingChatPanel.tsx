/*
 * Shows the questions and answers about a meeting, with a field for the next question. Messages,
 * draft, waiting and failure live in the conversation that is passed in, so they outlast the
 * panel. A question goes from the composer to the conversation, which calls `onSend` with the
 * history and then updates the store that the panel renders from.
 */
import './meetingChat.css';
import { memo, useEffect, useRef } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { MarkdownContent } from '../../foundation/markdown/MarkdownContent';
import type { ChatTurn, MeetingChatAnswer } from '../../foundation/records/chat';
import { useStore } from '../../foundation/stores/Store';
import { ChatBubble } from '../../foundation/widgets/chat/ChatBubble';
import { ChatComposer } from '../../foundation/widgets/chat/ChatComposer';
import { Notice } from '../../foundation/widgets/Notice';
import { meetingChatTexts } from './MeetingChatPanel.texts';
import type { MeetingConversation } from './MeetingConversation';

type MeetingChatPanelProps = {
  language: UiLanguage;
  conversation: MeetingConversation;
  /** Sends a question to the server; members and guests do so by different requests. */
  onSend: (message: string, history: ChatTurn[]) => Promise<MeetingChatAnswer>;
};

export function MeetingChatPanel({ language, conversation, onSend }: MeetingChatPanelProps) {
  const { messages, draft, isWaiting, failure } = useStore(conversation);
  const texts = meetingChatTexts[language];
  // The last answer, not the last message: a question that failed since then leaves the notice
  // about a shortened meeting in place.
  const lastAnswer = messages.findLast((message) => message.role === 'assistant');

  const ask = () =>
    void conversation.send(async (message, history) => {
      // Unpacked inside the callback on purpose: an answer of null throws here, within the
      // conversation's send, and so ends as a failure that the panel shows.
      const { reply, truncated } = await onSend(message, history);
      return { content: reply, truncated };
    });

  return (
    <div className="meeting-chat-panel">
      <Messages messages={messages} isWaiting={isWaiting} greeting={texts.empty} />
      {lastAnswer?.truncated && (
        <Notice tone="info" className="meeting-chat-panel__notice">
          {texts.truncated}
        </Notice>
      )}
      {failure && (
        <Notice tone="error" className="meeting-chat-panel__error">
          {texts.error}
        </Notice>
      )}
      <ChatComposer
        className="meeting-chat-panel__form"
        partClassNames={{ field: 'meeting-chat-panel__input', send: 'meeting-chat-panel__send' }}
        label={texts.placeholder}
        sendLabel={texts.send}
        value={draft}
        onChange={conversation.setDraft}
        onSend={ask}
        busy={isWaiting}
        // "disabled" would take the focus away, and a phone's keyboard with it.
        readOnly={isWaiting}
        aria-disabled={isWaiting}
      />
    </div>
  );
}

/**
 * Taken from the conversation's snapshot, so the list's props follow any change of its types.
 */
type MessagesProps = Pick<
  ReturnType<MeetingConversation['getSnapshot']>,
  'messages' | 'isWaiting'
> & {
  greeting: string;
};

/**
 * Each typed character changes the draft and renders the panel again. `memo` spares the list, with
 * its Markdown, as long as the messages are the same array.
 */
const Messages = memo(function Messages({ messages, isWaiting, greeting }: MessagesProps) {
  const list = useRef<HTMLDivElement>(null);
  // Scrolls to the end when a message is added and when the waiting bubble comes or goes, but not
  // on other renders, which would pull back a user who has scrolled up.
  useEffect(() => {
    list.current?.scrollTo({ top: list.current.scrollHeight });
  }, [messages, isWaiting]);

  return (
    <div ref={list} className="meeting-chat-panel__list" role="log">
      {messages.length === 0 && <p className="meeting-chat-panel__empty">{greeting}</p>}
      {messages.map(({ id, role, content }) => (
        <ChatBubble
          key={id}
          own={role === 'user'}
          className={`meeting-chat-panel__bubble is-${role}`}
        >
          <MarkdownContent compact inverse={role === 'user'} content={content} />
        </ChatBubble>
      ))}
      {isWaiting && (
        <ChatBubble busy className="meeting-chat-panel__bubble is-assistant is-pending" />
      )}
    </div>
  );
});
