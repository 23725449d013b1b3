import { isNativeApp } from '../../foundation/network/networkStatus';
import { speechServers } from '../speechServers';

/** Where a member follows a meeting that runs elsewhere. */
export function viewerUrls(recordingId: string, token: string): string[] {
  const { configured, local } = speechServers('ws');
  // The phone app's own pages seem to come from a developer's machine.
  const servers = [...configured, ...(isNativeApp() ? [] : local.slice(0, 1))];
  const path = `/api/v1/ws/recordings/${encodeURIComponent(recordingId)}/viewer`;
  return [...new Set(servers)].map(
    (server) => `${server}${path}?token=${encodeURIComponent(token)}`,
  );
}
