import './page/projectPage.css';
import { useEffect } from 'react';
import { useAuth } from '../foundation/session/useAuth';
import { NoProject, ProjectDetailWorkspace } from './page/ProjectDetailWorkspace';

/** The page of one project, for whoever is signed in. Without an id it says that there is none. */
export function ProjectWorkspacePage({ projectId }: { projectId: string }) {
  const { user, isLoading, requireAuth } = useAuth();
  useEffect(requireAuth, [requireAuth]);
  if (isLoading || !user) return null;
  if (!projectId) return <NoProject />;
  // One component tree a project and user: nothing of one can end up in another.
  return (
    <ProjectDetailWorkspace key={`${user.id} ${projectId}`} {...{ projectId, userId: user.id }} />
  );
}
