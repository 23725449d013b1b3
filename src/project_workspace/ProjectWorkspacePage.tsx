import './page/projectPage.css';
import { useEffect } from 'react';
import { useAuth } from '../foundation/session/useAuth';
import { ProjectDetailWorkspace } from './page/ProjectDetailWorkspace';

/** The page of one project, for whoever is signed in. */
export function ProjectWorkspacePage({ projectId }: { projectId: string }) {
  const { user, isLoading, requireAuth } = useAuth();
  useEffect(requireAuth, [requireAuth]);
  if (isLoading || !user) return null;
  // One component tree a project and user: nothing of one can end up in another.
  return (
    <ProjectDetailWorkspace key={`${user.id} ${projectId}`} {...{ projectId, userId: user.id }} />
  );
}
