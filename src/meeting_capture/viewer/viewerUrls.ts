import { isNativeApp } from '../../foundation/network/networkStatus';
import { speechServers } from '../speechServers';

/** Where a member follows a meeting that runs elsewhere. */
export function viewerUrls(recordingId: string, token: string): string[] {
  const { configured, local } = speechServers('ws');
  // The phone app's page has a loopback address, too, but no speech server runs beside it.
  const servers = [...configured, ...(isNativeApp() ? [] : local.slice(0, 1))];
  const path = `/api/v1/ws/recordings/${encodeURIComponent(recordingId)}/viewer`;
  return [...new Set(servers)].map(
    (server) => `${server}${path}?token=${encodeURIComponent(token)}`,
  );
}
