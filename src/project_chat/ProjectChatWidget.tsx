import './projectChat.css';
import { Suspense, useEffect, useState } from 'react';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import type { ChatbotSetting } from '../foundation/records/project';
import { whenIdle } from '../foundation/whenIdle';
import { ErrorBoundary } from '../foundation/widgets/ErrorBoundary';
import { MessageCircle } from '../foundation/widgets/icons';
import { markAround } from '../foundation/widgets/markAround';
import { Notice } from '../foundation/widgets/Notice';
import { preloadable } from '../foundation/widgets/preloadable';
import { Spinner } from '../foundation/widgets/Spinner';
import { kitTexts } from '../foundation/widgets/kit.texts';
import { useOverlayCount } from '../foundation/widgets/dialogs/useOverlayCount';
import { projectChatTexts } from './projectChat.texts';
import { usePageReading } from './usePageReading';
import { usePageTyping } from './usePageTyping';
import { ProjectConversation } from './ProjectConversation';

const ProjectChatPanel = preloadable(
  async () => (await import('./ProjectChatPanel')).ProjectChatPanel,
);
const markMeeting = markAround('.recording-theme-root', 'data-chat');

type ProjectChatWidgetProps = {
  projectId: string;
  language: UiLanguage;
  /** Without it the chat shows texts of its own. */
  setting?: ChatbotSetting | null;
};

/** The chat about one project: a button over the page that opens a panel. */
export const ProjectChatWidget = (props: ProjectChatWidgetProps) => (
  // Another project is another conversation.
  <ProjectChat key={props.projectId} {...props} />
);

function ProjectChat({ projectId, language, setting }: ProjectChatWidgetProps) {
  const [conversation] = useState(() => new ProjectConversation(projectId));
  const [view, setView] = useState<'new' | 'open' | 'closed'>('new');
  const place = useChatPlace();
  const isReading = usePageReading();
  const isTyping = usePageTyping();
  const texts = projectChatTexts[language];
  useEffect(() => whenIdle(() => void ProjectChatPanel.preload().catch(() => undefined)), []);

  const isOpen = view === 'open';
  const close = () => setView('closed');
  const button = (
    <button
      {...place}
      type="button"
      className="ProjectChat-button"
      data-away={isReading || undefined}
      data-typing={isTyping || undefined}
      ref={markMeeting}
      // oxlint-disable-next-line jsx-a11y/no-autofocus -- The focus stays where the panel was opened.
      autoFocus={view !== 'new'}
      aria-busy={isOpen || undefined}
      onClick={() => setView('open')}
    >
      {isOpen ? <Spinner size={20} /> : <MessageCircle size={20} aria-hidden />}
      <span>{texts.button}</span>
    </button>
  );
  if (!isOpen) return button;
  return (
    <ErrorBoundary
      address={projectId}
      fallback={
        <Notice
          tone="error"
          className="ProjectChat-failure"
          dismiss={{ label: kitTexts(language).close, onClick: close }}
        >
          {texts.unavailable}
        </Notice>
      }
    >
      <Suspense fallback={button}>
        <ProjectChatPanel
          {...place}
          conversation={conversation}
          language={language}
          setting={setting}
          onClose={close}
        />
      </Suspense>
    </ErrorBoundary>
  );
}

/** Makes room for dialogs. Where a meeting's card or player stands, the style sheet does. */
const useChatPlace = () => ({ 'data-covered': useOverlayCount() > 0 || undefined });
