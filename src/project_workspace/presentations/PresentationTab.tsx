import { ProjectPresentationsTab } from '../../presentations/ProjectPresentationsTab';
import { useWorkspace } from '../page/workspaceContext';

export function PresentationTab() {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  return (
    <ProjectPresentationsTab
      projectId={project.id}
      projectName={project.name}
      language={language}
      canManage={isOwnerOrAdmin}
    />
  );
}
