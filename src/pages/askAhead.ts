import { askEarly } from '../foundation/api/earlyAnswers';
import { dashboardPath, plainId, projectPath, schedulesPath } from '../foundation/api/paths';
import { readStored } from '../foundation/browserStorage';
import { askMeetingAhead, askSharedMeetingAhead } from '../meeting_workspace/askMeetingAhead';

/** What the first page waits for longest is asked for before any other code is there. */
export function askAhead({ pathname, search }: Pick<Location, 'pathname' | 'search'>): void {
  const token = readStored('velmio_access_token');
  const query = new URLSearchParams(search);
  const id = plainId(query);
  const shareToken = plainId(query, 'token');
  if (pathname === '/recordings/share/detail' && shareToken)
    askSharedMeetingAhead(shareToken, token);
  if (!token) return;
  if (['/', '/dashboard', '/categories', '/projects'].includes(pathname))
    void askEarly(dashboardPath, token);
  if (!id) return;
  if (pathname === '/recordings/detail') void askMeetingAhead(id, token);
  if (pathname === '/projects/detail') {
    void askEarly(projectPath(id), token);
    if (query.get('tab') === 'schedule') void askEarly(schedulesPath(id), token);
  }
}
