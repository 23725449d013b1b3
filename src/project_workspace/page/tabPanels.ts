import { type ComponentType, lazy } from 'react';
import { whenIdle } from '../../foundation/whenIdle';
import { ProjectMeetingsTab } from '../meetings/ProjectMeetingsTab';
import type { WorkspaceTab } from './workspaceTabs';

/** The body of a tab, whose code comes when it is first opened, or by `prefetchTabs`. */
const panel = (load: () => Promise<ComponentType>) => ({ load, Panel: lazyPanel(load) });

const lazyPanel = (load: () => Promise<ComponentType>): ComponentType =>
  lazy(async () => ({ default: await load() }));

export const tabPanels = {
  // Projects open with it: it comes with the page.
  meetings: { load: async () => ProjectMeetingsTab, Panel: ProjectMeetingsTab },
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
} satisfies Record<WorkspaceTab, { load: () => Promise<ComponentType>; Panel: ComponentType }>;

/** The same body with its code asked for once more: one that failed to come never comes by itself. */
export const renewedPanel = (tab: WorkspaceTab): ComponentType => lazyPanel(tabPanels[tab].load);

/** Fetches the code of all tabs once the browser has nothing better to do. */
export const prefetchTabs = (): (() => void) =>
  whenIdle(() => {
    for (const { load } of Object.values(tabPanels)) load().catch(() => undefined);
  });
