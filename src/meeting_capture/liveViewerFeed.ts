import { refreshAccessToken } from '../foundation/api/renewal';
import { readAccessToken } from '../foundation/api/storedSession';
import { systemClock } from '../foundation/clock';
import { isNativeApp } from '../foundation/network/networkStatus';
import { speechServers } from './speechServers';
import {
  LiveViewerFeed,
  type ViewerFeedListener,
  type ViewerFeedServices,
} from './viewer/LiveViewerFeed';

export type { LiveViewerFeed, ViewedMeeting, ViewerFeedListener } from './viewer/LiveViewerFeed';

function viewerUrls(recordingId: string, token: string): string[] {
  const { configured, local } = speechServers('ws');
  // The phone app's own pages seem to come from a developer's machine.
  const servers = [...configured, ...(isNativeApp() ? [] : local.slice(0, 1))];
  const path = `/api/v1/ws/recordings/${encodeURIComponent(recordingId)}/viewer`;
  return [...new Set(servers)].map(
    (server) => `${server}${path}?token=${encodeURIComponent(token)}`,
  );
}

const browserServices: ViewerFeedServices = {
  clock: systemClock,
  openSocket: (url) => new WebSocket(url),
  urls: viewerUrls,
  storedToken: readAccessToken,
  refreshToken: refreshAccessToken,
};

/** Follows a running meeting of somebody else, between `start` and `stop`. */
export const createLiveViewerFeed = (
  recordingId: string,
  listener: ViewerFeedListener,
  services = browserServices,
): LiveViewerFeed => new LiveViewerFeed(recordingId, services, listener);
