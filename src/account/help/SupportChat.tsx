/*
 * Draws the support conversation from the state and actions that useHelpChat returns; it keeps no
 * messages or draft of its own. A question goes out through `ask`, from a suggestion or from the
 * composer, and both are disabled while an answer is awaited. Two layout effects work on the
 * finished DOM: one scrolls the list when the messages change, the other gives the focus back to
 * the composer once waiting ends.
 */
import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { ChatBubble } from '../../foundation/widgets/chat/ChatBubble';
import { ChatComposer } from '../../foundation/widgets/chat/ChatComposer';
import { ChevronRight, Sparkles } from '../../foundation/widgets/icons';
import { isFocusFree } from '../../foundation/widgets/focus/holdPlaces';
import { helpTexts } from './help.texts';
import type { HelpChatMessage } from './HelpChat';
import { HelpMarkdown } from './HelpMarkdown';
import { HelpTypingIndicator } from './HelpTypingIndicator';
import type { useHelpChat } from './useHelpChat';

type SupportChatProps = { language: UiLanguage; chat: ReturnType<typeof useHelpChat> };

/** The conversation with the support assistant; before the first question, what one may ask. */
export function SupportChat({ language, chat }: SupportChatProps) {
  const { messages, draft, isWaiting, setDraft, ask } = chat;
  const texts = helpTexts[language];
  // A single message doesn't count as a start: the welcome stands in its place, and the message
  // appears in the list once a second one joins it.
  const hasStarted = messages.length > 1;
  const composer = useRef<HTMLDivElement>(null);
  useFocusAfterAnswer(composer, isWaiting);

  // Built once for both places, the welcome and the chips above the composer. The question is the
  // key too, so the questions of one language must differ.
  const suggestions = texts.assistantSuggestions.map((question) => (
    <button
      key={question}
      type="button"
      className="SupportChat-suggestion"
      disabled={isWaiting}
      onClick={() => ask(question)}
    >
      {question}
      {!hasStarted && <ChevronRight size={16} aria-hidden />}
    </button>
  ));
  return (
    <div className="Panel SupportChat">
      {hasStarted ? (
        <Messages messages={messages} isWaiting={isWaiting} label={texts.assistantThinking} />
      ) : (
        <div className="SupportChat-welcome">
          <Avatar />
          <h2 className="SupportChat-title">{texts.assistantTitle}</h2>
          <p className="SupportChat-subtitle">{texts.assistantSubtitle}</p>
          <div className="SupportChat-suggestions">{suggestions}</div>
        </div>
      )}
      <div ref={composer} className="SupportChat-lower">
        {hasStarted && <div className="SupportChat-chips">{suggestions}</div>}
        <ChatComposer
          label={texts.assistantPlaceholder}
          sendLabel={texts.assistantSend}
          autoComplete="off"
          enterKeyHint="send"
          value={draft}
          onChange={setDraft}
          onSend={() => ask()}
          disabled={isWaiting}
        />
      </div>
    </div>
  );
}

const Avatar = () => (
  <span className="SupportChat-avatar" aria-hidden>
    <Sparkles />
  </span>
);

type MessagesProps = { messages: readonly HelpChatMessage[]; isWaiting: boolean; label: string };

function Messages({ messages, isWaiting, label }: MessagesProps) {
  const list = useRef<HTMLDivElement>(null);
  useNewestInView(list, messages);
  // The bubbles must stay direct children in the order of the messages, since useNewestInView
  // finds the newest by its index.
  return (
    <div ref={list} className="SupportChat-messages" role="log">
      {messages.map(({ id, role, content }) =>
        role === 'user' ? (
          <ChatBubble key={id} own>
            <HelpMarkdown content={content} tone="user" />
          </ChatBubble>
        ) : (
          <AssistantBubble key={id}>
            <HelpMarkdown content={content} tone="assistant" />
          </AssistantBubble>
        ),
      )}
      {isWaiting && (
        <AssistantBubble>
          <HelpTypingIndicator label={label} />
        </AssistantBubble>
      )}
    </div>
  );
}

function AssistantBubble({ children }: { children: ReactNode }) {
  return (
    <div className="SupportChat-answer">
      <Avatar />
      <ChatBubble>{children}</ChatBubble>
    </div>
  );
}

const gapAbovePx = 12;

/** An answer is read from its beginning; below a question stands the sign that it is being answered. */
function useNewestInView(
  list: RefObject<HTMLElement | null>,
  messages: readonly HelpChatMessage[],
) {
  const isShown = useRef(false);
  useLayoutEffect(() => {
    // The typing indicator comes after the last message and so is never taken for the newest.
    // Without messages the index is -1, which finds nothing.
    const newest = list.current?.children[messages.length - 1];
    if (!list.current || !newest) return;
    // Both tops are relative to the window, so their difference plus scrollTop is the place within
    // the list. With scrollTop 300, the list at 100 and the answer at 450, the offset is 350 and
    // the list scrolls to 300 + 350 - 12 = 638.
    const offset = newest.getBoundingClientRect().top - list.current.getBoundingClientRect().top;
    const isAnswer = messages.at(-1)?.role === 'assistant';
    list.current.scrollTo({
      top: isAnswer
        ? Math.max(0, list.current.scrollTop + offset - gapAbovePx)
        : list.current.scrollHeight,
      // A tab that opens again is there at once; what comes later moves as the style sheet says.
      behavior: isShown.current ? 'auto' : 'instant',
    });
    isShown.current = true;
  }, [list, messages]);
}

/** The field is closed while an answer is awaited, and would lose the focus to the page. */
function useFocusAfterAnswer(composer: RefObject<HTMLElement | null>, isWaiting: boolean) {
  // Starts with the current value, so that mounting alone never counts as an answer.
  const wasWaiting = useRef(isWaiting);
  useLayoutEffect(() => {
    const hasAnswer = wasWaiting.current && !isWaiting;
    // Must come after the comparison above and before the return below, or the next run would
    // compare with an outdated value.
    wasWaiting.current = isWaiting;
    // On a phone the keyboard would cover the answer.
    if (!hasAnswer || !matchMedia('(hover: hover)').matches) return;
    // The effect runs after the DOM is updated, when the field is no longer disabled; a disabled
    // one could not take the focus.
    if (isFocusFree()) composer.current?.querySelector('textarea')?.focus();
  }, [composer, isWaiting]);
}
