import { ProjectStudioTab } from '../../presentations/ProjectStudioTab';
import { useWorkspace } from '../page/workspaceContext';

export function StudioTab() {
  const { project, language } = useWorkspace();
  return <ProjectStudioTab projectId={project.id} projectName={project.name} language={language} />;
}
