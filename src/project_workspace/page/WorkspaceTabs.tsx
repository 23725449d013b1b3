import { Activity, Suspense, useEffect, useState } from 'react';
import { holdBodyClass } from '../../foundation/widgets/holdBodyClass';
import { PageSpinner } from '../../foundation/widgets/PageSpinner';
import { useOverlayCount } from '../../foundation/widgets/useOverlayCount';
import { ProjectWorkspaceHero } from './ProjectWorkspaceHero';
import { prefetchTabs, tabPanels } from './tabPanels';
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
      {opened.map((name) => {
        const { Panel } = tabPanels[name];
        return (
          <Activity key={name} mode={name === tab ? 'visible' : 'hidden'}>
            <Suspense fallback={<PageSpinner />}>
              <Panel />
            </Suspense>
          </Activity>
        );
      })}
    </>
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
