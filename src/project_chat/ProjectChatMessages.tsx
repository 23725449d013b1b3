import { memo, type RefObject, useLayoutEffect, useRef } from 'react';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { MarkdownContent } from '../foundation/markdown/MarkdownContent';
import type { ProjectChatReference } from '../foundation/records/chat';
import { ChatBubble } from '../foundation/widgets/chat/ChatBubble';
import { Notice } from '../foundation/widgets/Notice';
import { Pill } from '../foundation/widgets/Pill';
import { projectChatTexts, thinkingLabel } from './projectChat.texts';
import type { ProjectChatMessage, ProjectConversationState } from './ProjectConversation';

const shownReferences = 3;

type ProjectChatMessagesProps = Omit<ProjectConversationState, 'draft'> & {
  language: UiLanguage;
  greeting: string;
};

/** Each question with its answer. The latest question stands at the top, with room for the answer. */
export const ProjectChatMessages = memo(function ProjectChatMessages({
  messages,
  isWaiting,
  failure,
  language,
  greeting,
}: ProjectChatMessagesProps) {
  const list = useRef<HTMLDivElement>(null);
  const questions = messages.filter(({ role }) => role === 'user');
  const latestId = questions.at(-1)?.id;
  useQuestionOnTop(list, latestId);

  return (
    <div ref={list} className="ProjectChat-list" role="log">
      {questions.length === 0 && <p className="ProjectChat-greeting">{greeting}</p>}
      {questions.map((question) => {
        const next = messages[messages.indexOf(question) + 1];
        return (
          <div key={question.id} className="ProjectChat-exchange">
            <ChatBubble own>
              <MarkdownContent compact inverse content={question.content} />
            </ChatBubble>
            {next?.role === 'assistant' && <Answer answer={next} language={language} />}
            {question.id === latestId && isWaiting && <ChatBubble busy>{thinkingLabel}</ChatBubble>}
            {question.id === latestId && failure && (
              <Notice tone="error">{failure.reason || projectChatTexts[language].error}</Notice>
            )}
          </div>
        );
      })}
    </div>
  );
});

function useQuestionOnTop(list: RefObject<HTMLElement | null>, latestId: string | undefined) {
  /** Null until the panel has opened. */
  const shownId = useRef<string | undefined | null>(null);
  useLayoutEffect(() => {
    const before = shownId.current;
    shownId.current = latestId;
    const exchange = list.current?.querySelector<HTMLElement>(':scope > :last-child');
    // The same question as before: the panel is back with its tab, at the reader's place.
    if (!latestId || !exchange || before === latestId) return;
    // A panel that opens again is there at once; a new question moves up as the style sheet says.
    const behavior = before === null ? 'instant' : 'auto';
    list.current?.scrollTo({ top: exchange.offsetTop, behavior });
  }, [list, latestId]);
}

type AnswerProps = {
  answer: Extract<ProjectChatMessage, { role: 'assistant' }>;
  language: UiLanguage;
};

function Answer({ answer, language }: AnswerProps) {
  const references = answer.references?.slice(0, shownReferences) ?? [];
  return (
    <>
      <ChatBubble>
        <MarkdownContent compact content={answer.content} />
      </ChatBubble>
      {references.length > 0 && (
        <div className="ProjectChat-sources">
          {projectChatTexts[language].sources}
          {references.map((reference, index) => (
            <Source key={index} reference={reference} />
          ))}
        </div>
      )}
    </>
  );
}

function Source({ reference }: { reference: ProjectChatReference }) {
  const name = reference.source_description?.trim() || reference.source_label;
  return (
    <Pill title={name}>
      <span className="ProjectChat-source Truncate">{name}</span>
    </Pill>
  );
}
