import { Activity, Suspense, useEffect, useState } from 'react';
import { resetServerLists } from '../../foundation/lists/serverLists';
import { removeProjectMeetings } from '../../foundation/stores/projectMeetings';
import { ErrorBoundary } from '../../foundation/widgets/ErrorBoundary';
import { holdBodyClass } from '../../foundation/widgets/holdBodyClass';
import { PageSpinner } from '../../foundation/widgets/PageSpinner';
import { useOverlayCount } from '../../foundation/widgets/dialogs/useOverlayCount';
import { ProjectUnavailable } from './ProjectUnavailable';
import { ProjectWorkspaceHero } from './ProjectWorkspaceHero';
import { workspaceStateTexts } from './ProjectWorkspaceStates.texts';
import { prefetchTabs, tabPanels } from './tabPanels';
import { useWorkspace } from './workspaceContext';
import type { WorkspaceTab } from './workspaceTabs';

const tabsWithoutHero: readonly WorkspaceTab[] = ['meetings', 'members'];

/**
 * The open tab under the project's header. Tabs opened before stay as they were left, with what was
 * typed and chosen in them, but do nothing until they are back on screen.
 */
export function WorkspaceTabs({ tab }: { tab: WorkspaceTab }) {
  const [opened, setOpened] = useState<readonly WorkspaceTab[]>([tab]);
  if (!opened.includes(tab)) setOpened([...opened, tab]);
  useEffect(prefetchTabs, []);

  return (
    <>
      <OverlayMark />
      {!tabsWithoutHero.includes(tab) && (
        <ProjectWorkspaceHero form={tab === 'documents' ? 'documents' : 'general'} />
      )}
      {opened.map((name) => (
        <Activity key={name} mode={name === tab ? 'visible' : 'hidden'}>
          <TabBody tab={name} isOpen={name === tab} />
        </Activity>
      ))}
    </>
  );
}

/** A tab that fails, or whose code does not come, takes nothing else with it, and is tried again on return. */
function TabBody({ tab, isOpen }: { tab: WorkspaceTab; isOpen: boolean }) {
  const { project, language } = useWorkspace();
  const [attempt, setAttempt] = useState(1);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    if (isOpen) setAttempt(attempt + 1);
  }
  const { Panel } = tabPanels[tab];

  function retry() {
    // It may have failed on an answer that is held, and would do so again.
    resetServerLists('/api/v1/projects');
    removeProjectMeetings(project.id);
    setAttempt(attempt + 1);
  }

  return (
    <ErrorBoundary
      address={String(attempt)}
      fallback={
        <ProjectUnavailable
          language={language}
          title={workspaceStateTexts[language].tabFailed}
          retry={retry}
        />
      }
    >
      <Suspense fallback={<PageSpinner />}>
        <Panel />
      </Suspense>
    </ErrorBoundary>
  );
}

/**
 * Under dialogs and sheets the phone's tab bar and the chat make room. A component of its own, or
 * every dialog would draw all tabs anew.
 */
function OverlayMark() {
  const hasOverlay = useOverlayCount() > 0;
  useEffect(() => {
    if (hasOverlay) return holdBodyClass('project-mobile-overlay-open');
  }, [hasOverlay]);
  return null;
}
