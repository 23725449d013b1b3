import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { projectDetailHref } from '../../foundation/navigation/routes';
import { useRouter } from '../../foundation/navigation/useRouter';
import { useVisit } from '../../foundation/navigation/useVisit';
import type { Project } from '../../foundation/records/project';
import { primaryNavItems } from '../../foundation/shell/navItems';
import { useAppShellConfig } from '../../foundation/shell/useAppShellConfig';
import { ErrorBoundary } from '../../foundation/widgets/ErrorBoundary';
import { markAround } from '../../foundation/widgets/markAround';
import { PageSpinner } from '../../foundation/widgets/PageSpinner';
import { unreachable } from '../../foundation/unreachable';
import { MobileProjectMeetingsSkeleton } from '../../meeting_capture/MobileProjectMeetingsSkeleton';
import { ProjectOfflineRecorder } from '../../meeting_capture/useOfflineMeetings';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { PendingWork } from './PendingWork';
import { ProjectChat } from './ProjectChat';
import { ProjectUnavailable } from './ProjectUnavailable';
import { tabPanels } from './tabPanels';
import { type ProjectLoad, useProject } from './useProject';
import { useRevisits } from './useRevisits';
import { WorkspaceProvider } from './WorkspaceProvider';
import { readTab, tabItems, type WorkspaceTab } from './workspaceTabs';
import { tabLabels } from './workspaceTabs.texts';
import { WorkspaceTabs } from './WorkspaceTabs';

const markPage = markAround(':root', 'data-project-page');
const markMeetings = markAround(':root', 'data-project-page', 'meetings');

type ProjectDetailWorkspaceProps = { projectId: string; userId: string };

export function ProjectDetailWorkspace({ projectId, userId }: ProjectDetailWorkspaceProps) {
  const { language } = useLanguage();
  const [query] = useSearchParams();
  const tab = readTab(query.get('tab'));
  const visit = useVisit();
  const load = useProject(projectId, visit);
  const project = load.status === 'ready' ? load.project : null;
  const parentId = project?.parent_project_id;

  useTabRedirects(project, tab, query);
  useRevisits({ projectId, tab, visit });
  // The tab's code is on its way while the project is still being read.
  useEffect(() => void tabPanels[tab].preload().catch(() => undefined), [tab]);
  useAppShellConfig({
    title: parentId
      ? tabLabels[language].subprojects
      : workspaceTexts[language].breadcrumbsProjects,
    backHref: parentId ? projectDetailHref(parentId, { tab: 'subprojects' }) : '/dashboard',
    navItems: project
      ? tabItems(projectId, { openTab: tab, language, isSubproject: Boolean(parentId) })
      : load.status === 'loading'
        ? []
        : primaryNavItems(language),
  });

  return (
    <div
      ref={tab === 'meetings' ? markMeetings : markPage}
      className={`project-detail-workspace project-detail-workspace-${tab}`}
    >
      {project && (
        // Without the places where narrow labels may break.
        <title>{`${tabLabels[language][tab].replaceAll('\u200b', '')} · ${project.name}`}</title>
      )}
      <ProjectOfflineRecorder projectId={projectId} />
      <Content load={load} tab={tab} userId={userId} />
    </div>
  );
}

/** For an address that names no project, such as a link that was cut off. */
export function NoProject() {
  const { language } = useLanguage();
  useAppShellConfig({
    title: workspaceTexts[language].breadcrumbsProjects,
    backHref: '/dashboard',
    navItems: primaryNavItems(language),
  });
  return <ProjectUnavailable language={language} />;
}

/** Brings an address without a tab, or with one that a subproject lacks, to the meetings. */
function useTabRedirects(project: Project | null, tab: WorkspaceTab, query: URLSearchParams) {
  const router = useRouter();
  const isAstray =
    project !== null &&
    (!query.get('tab') || (tab === 'subprojects' && Boolean(project.parent_project_id)));
  const projectId = project?.id;
  useEffect(() => {
    if (isAstray && projectId) router.replace(projectDetailHref(projectId, { tab: 'meetings' }));
  }, [isAstray, projectId, router]);
}

type ContentProps = { load: ProjectLoad; tab: WorkspaceTab; userId: string };

function Content({ load, tab, userId }: ContentProps) {
  const { language } = useLanguage();
  switch (load.status) {
    case 'loading':
      if (tab === 'meetings') return <MobileProjectMeetingsSkeleton language={language} />;
      return <PageSpinner />;
    case 'missing':
      return <ProjectUnavailable language={language} />;
    case 'failed':
      return <ProjectUnavailable language={language} retry={load.retry} />;
    case 'ready':
      return (
        <WorkspaceProvider project={load.project} tab={tab} userId={userId}>
          {/* What can't be read in a list is that tab's to tell. */}
          <ErrorBoundary address={tab}>
            <PendingWork projectId={load.project.id} />
          </ErrorBoundary>
          <WorkspaceTabs tab={tab} />
          <ErrorBoundary address={load.project.id}>
            <ProjectChat />
          </ErrorBoundary>
        </WorkspaceProvider>
      );
    default:
      return unreachable(load);
  }
}
