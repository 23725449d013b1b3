import { plainId } from '../../foundation/api/paths';
import { sessionChanges } from '../../foundation/api/storedSession';
import { PlanVersions } from './PlanVersions';

/** Long enough for the project's record; later the plan may be another one. */
const keptMs = 10_000;

let ahead: { projectId: string; session: number; versions: PlanVersions } | null = null;

/**
 * When a page begins with a plan, asks for it as soon as this code is here: it then travels beside the
 * project's record, and not after it.
 */
export function readVersionsAhead(address: string): void {
  const query = new URLSearchParams(address);
  const projectId = plainId(query);
  if (query.get('tab') !== 'schedule' || !projectId) return;
  const versions = new PlanVersions(projectId);
  versions.readAhead();
  ahead = { projectId, session: sessionChanges(), versions };
  setTimeout(() => (ahead = null), keptMs);
}

/** The versions of the project's plan, maybe already on their way. */
export function versionsOf(projectId: string): PlanVersions {
  // React may begin a page, drop it, and begin it anew: they are taken by whoever loads them.
  return ahead?.projectId === projectId &&
    ahead.session === sessionChanges() &&
    ahead.versions.isAhead
    ? ahead.versions
    : new PlanVersions(projectId);
}
