import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import { whenIdle } from '../foundation/whenIdle';
import { prepareProject } from '../project_workspace/prepareProject';
import { ProjectWorkspacePage } from '../project_workspace/ProjectWorkspacePage';
import { loadRecordingWorkspace } from '../meeting_workspace/loadRecordingWorkspace';

export const prepare = () => prepareProject(window.location.search);

export default function ProjectPage() {
  const [query] = useSearchParams();
  useEffect(
    () =>
      whenIdle(() => {
        // Where the way back leads.
        import('./HomePage').catch(() => undefined);
        // A new meeting begins at once.
        loadRecordingWorkspace().catch(() => undefined);
      }),
    [],
  );
  return <ProjectWorkspacePage projectId={query.get('id')?.trim() ?? ''} />;
}
