import { refreshAccessToken } from '../foundation/api/renewal';
import { readAccessToken } from '../foundation/api/storedSession';
import { systemClock } from '../foundation/clock';
import {
  LiveViewerFeed,
  type ViewerFeedListener,
  type ViewerFeedServices,
} from './viewer/LiveViewerFeed';
import { viewerUrls } from './viewer/viewerUrls';

export type { LiveViewerFeed, ViewedMeeting } from './viewer/LiveViewerFeed';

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
