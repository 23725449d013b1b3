import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import { ProjectWorkspacePage } from '../project_workspace/ProjectWorkspacePage';

export default function ProjectPage() {
  const [query] = useSearchParams();
  const projectId = query.get('id');
  useEffect(() => {
    // Where the way back leads.
    import('./HomePage').catch(() => undefined);
  }, []);
  return projectId ? <ProjectWorkspacePage projectId={projectId} /> : null;
}
