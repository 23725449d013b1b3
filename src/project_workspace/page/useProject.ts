import { useCallback, useEffect, useState } from 'react';
import { httpStatus, isCancelled } from '../../foundation/api/failures';
import type { RequestOptions } from '../../foundation/api/transport';
import type { Project } from '../../foundation/records/project';
import { hasCachedProject, useCachedProject } from '../../foundation/stores/cachedProjects';
import { forgetProject, loadProject } from '../../foundation/stores/projectRecords';

export type ProjectLoad =
  | { status: 'loading' }
  | { status: 'ready'; project: Project }
  /** Gone or closed to this user: trying again is of no use. */
  | { status: 'missing' }
  | { status: 'failed'; retry: () => void };

// Some servers refuse an id that can't be one, instead of looking for it.
const isMissing = (error: unknown) => [400, 403, 404, 422].includes(httpStatus(error) ?? 0);

/** Was read for the first page, which need not ask again; null as soon as a page is open. */
let readAhead: string | null = '';

export async function readProjectAhead(projectId: string): Promise<void> {
  // A page that was quicker has asked for itself, and its next visit must not pass for the first.
  if (readAhead === null) return;
  readAhead = projectId;
  await loadProject(projectId);
}

/**
 * The project's record: at once when some screen has loaded it before, and read anew behind that with
 * each visit, since others change it, too.
 */
export function useProject(projectId: string, visit: number): ProjectLoad {
  const project = useCachedProject(projectId);
  const [attempt, setAttempt] = useState(1);
  const [failure, setFailure] = useState<{ error: unknown } | null>(null);

  const read = useCallback(
    (options: RequestOptions = {}) => {
      const request = new AbortController();
      loadProject(projectId, { ...options, signal: request.signal }).then(
        () => setFailure(null),
        (error: unknown) => {
          if (!isCancelled(error)) setFailure({ error });
        },
      );
      return () => request.abort();
    },
    [projectId],
  );
  useEffect(() => {
    const isReadAhead = readAhead === projectId;
    readAhead = null;
    if (hasCachedProject(projectId) && !isReadAhead) return read({ background: true });
  }, [projectId, visit, read]);
  // Also when it is forgotten under the page, as after its deletion.
  const isHeld = project !== null;
  useEffect(() => {
    if (!isHeld) return read();
  }, [isHeld, visit, attempt, read]);

  const isGone = failure !== null && isMissing(failure.error);
  // Else it would be shown again as soon as there is no line.
  useEffect(() => {
    if (isGone) forgetProject(projectId);
  }, [isGone, projectId]);

  if (isGone) return { status: 'missing' };
  if (project) return { status: 'ready', project };
  if (!failure) return { status: 'loading' };
  return {
    status: 'failed',
    retry: () => {
      setFailure(null);
      setAttempt(attempt + 1);
    },
  };
}
