import { askEarly } from '../foundation/api/earlyAnswers';
import { dashboardPath, plainProjectId, projectPath, schedulesPath } from '../foundation/api/paths';
import { readStored } from '../foundation/browserStorage';

const homePaths = ['/', '/dashboard', '/categories', '/projects'];

/** What the first page waits for longest is asked for before any other code is there. */
export function askAhead({ pathname, search }: Pick<Location, 'pathname' | 'search'>): void {
  const token = readStored('velmio_access_token');
  if (!token) return;
  if (homePaths.includes(pathname)) askEarly(dashboardPath, token);
  if (pathname !== '/projects/detail') return;
  const query = new URLSearchParams(search);
  const projectId = plainProjectId(query);
  if (!projectId) return;
  askEarly(projectPath(projectId), token);
  if (query.get('tab') === 'schedule') askEarly(schedulesPath(projectId), token);
}
