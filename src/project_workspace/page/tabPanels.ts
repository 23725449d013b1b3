import type { ComponentType } from 'react';
import { preloadable } from '../../foundation/widgets/preloadable';
import { whenIdle } from '../../foundation/whenIdle';
import { ProjectMeetingsTab } from '../meetings/ProjectMeetingsTab';
import type { WorkspaceTab } from './workspaceTabs';

type TabPanel = {
  Panel: ComponentType;
  preload: () => Promise<unknown>;
};

/** The body of a tab, whose code comes when it is first opened, or by `prefetchTabs`. */
function panel(load: () => Promise<ComponentType>): TabPanel {
  const Panel = preloadable(load);
  return { Panel, preload: Panel.preload };
}

export const tabPanels = {
  // Projects open with it: it comes with the page.
  meetings: {
    Panel: ProjectMeetingsTab,
    preload: async () => {},
  },
  documents: panel(
    async () => (await import('../documents/ProjectDocumentsTab')).ProjectDocumentsTab,
  ),
  subprojects: panel(
    async () => (await import('../subprojects/ProjectSubprojectsTab')).ProjectSubprojectsTab,
  ),
  members: panel(async () => (await import('../members/ProjectMembersTab')).ProjectMembersTab),
  contributions: panel(
    async () => (await import('../contributions/ProjectContributionsTab')).ProjectContributionsTab,
  ),
  summary: panel(async () => (await import('../summaries/ProjectSummaryTab')).ProjectSummaryTab),
  schedule: panel(
    async () => (await import('../schedule/WorkspaceScheduleTab')).WorkspaceScheduleTab,
  ),
  presentation: panel(
    async () => (await import('../presentations/PresentationTab')).PresentationTab,
  ),
  studio: panel(async () => (await import('../presentations/StudioTab')).StudioTab),
  settings: panel(async () => (await import('../settings/ProjectSettingsTab')).ProjectSettingsTab),
} satisfies Record<WorkspaceTab, TabPanel>;

/** Fetches the code of all tabs once the browser has nothing better to do. */
export const prefetchTabs = (): (() => void) =>
  whenIdle(() => {
    for (const { preload } of Object.values<TabPanel>(tabPanels)) {
      preload().catch(() => undefined);
    }
  });
