import { Link } from 'react-router';
import { useServerList } from '../../foundation/lists/useServerList';
import { projectDetailHref } from '../../foundation/navigation/routes';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { ChevronRight, FileText, Folder, LockKeyhole, User } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { documentsPath } from '../documents/documentsList';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { DocumentsDrawing } from './DocumentsDrawing';
import { heroTexts, pathLabel } from './ProjectWorkspaceHero.texts';
import { useWorkspace } from './workspaceContext';
import { tabLabels } from './workspaceTabs.texts';

/** Which project this is. The documents tab says a little more about it. */
export function ProjectWorkspaceHero({ form }: { form: 'general' | 'documents' }) {
  const { project } = useWorkspace();
  const isDocuments = form === 'documents';
  return (
    <header className="ProjectHero" data-form={form}>
      {isDocuments && <DocumentsDrawing />}
      <div className="ProjectHero-lines">
        <ProjectPath />
        <h1 className="ScreenTitle ProjectHero-title">
          {isDocuments && (
            <span className="IconTile ProjectHero-folder" data-hue="blue">
              <Folder size={18} aria-hidden />
            </span>
          )}
          <span>{project.name}</span>
        </h1>
        <p className="ProjectHero-text">{project.description || heroTexts.noDescription}</p>
        {isDocuments && <DocumentPills />}
      </div>
    </header>
  );
}

function ProjectPath() {
  const { project, language, isSubproject } = useWorkspace();
  return (
    <nav className="ProjectHero-path" aria-label={pathLabel[language]}>
      <Link to="/dashboard">{workspaceTexts[language].breadcrumbsProjects}</Link>
      <ChevronRight size={14} aria-hidden />
      {isSubproject && (
        <>
          <Link to={projectDetailHref(project.parent_project_id ?? '', { tab: 'subprojects' })}>
            {tabLabels[language].subprojects}
          </Link>
          <ChevronRight size={14} aria-hidden />
        </>
      )}
      <span className="Truncate">{project.name}</span>
    </nav>
  );
}

function DocumentPills() {
  const { project, language, people } = useWorkspace();
  const path = documentsPath(project.id);
  const { items } = useServerList<ProjectDocument>(path, { enabled: false });
  const owner = people.find(project.owner_id)?.name;
  const isPending = !owner && people.isResolving;
  return (
    // The name is as wide as it is: until it is known it would push the others aside.
    <p className="ProjectHero-pills" data-pending={isPending || undefined}>
      <Pill icon={FileText}>
        <span>
          <span className={items ? undefined : 'ProjectHero-count'}>{items?.length ?? '--'}</span>{' '}
          {tabLabels[language].documents.toLowerCase()}
        </span>
      </Pill>
      <Pill icon={User}>
        {heroTexts.owner(owner || (isPending ? '…' : project.owner_id.slice(-6)))}
      </Pill>
      <Pill icon={LockKeyhole}>{heroTexts.privateProject}</Pill>
    </p>
  );
}
