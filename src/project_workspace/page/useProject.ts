import { useEffect, useState } from 'react';
import { httpStatus, isCancelled } from '../../foundation/api/failures';
import type { Project } from '../../foundation/records/project';
import { useCachedProject } from '../../foundation/stores/cachedProjects';
import { loadProject, renewOutdatedProject } from '../../foundation/stores/projectRecords';

export type ProjectLoad =
  | { status: 'loading' }
  | { status: 'ready'; project: Project }
  /** Gone or closed to this user: trying again is of no use. */
  | { status: 'missing' }
  | { status: 'failed'; retry: () => void };

// Some servers refuse an id that can't be one, instead of looking for it.
const isMissing = (error: unknown) => [400, 403, 404, 422].includes(httpStatus(error) ?? 0);

/** The project's record, at once when some screen has loaded it before. */
export function useProject(projectId: string): ProjectLoad {
  const project = useCachedProject(projectId);
  const isHeld = project !== null;
  const [attempt, setAttempt] = useState(1);
  const [failure, setFailure] = useState<{ attempt: number; error: unknown } | null>(null);

  useEffect(() => {
    if (isHeld) return renewOutdatedProject(projectId);
    const request = new AbortController();
    loadProject(projectId, { signal: request.signal }).catch((error: unknown) => {
      if (!isCancelled(error)) setFailure({ attempt, error });
    });
    return () => request.abort();
  }, [projectId, attempt, isHeld]);

  if (project) return { status: 'ready', project };
  if (failure?.attempt !== attempt) return { status: 'loading' };
  if (isMissing(failure.error)) return { status: 'missing' };
  return { status: 'failed', retry: () => setAttempt(attempt + 1) };
}
