import { loadPlugin } from '../phone/plugins';
import { phonePlatform } from '../phone/platform';

/**
 * Whether the phone is offline, and the notices about it. Browsers count as always online: nothing
 * is tracked there, refused or announced.
 */
export type NetworkStatusSnapshot = {
  isOffline: boolean;
  /** "unknown", "web" in a browser, "none" while offline, else what the phone reports. */
  connectionType: string;
  lastOnlineAt: number | null;
};

export type OfflineWarningReason =
  | 'offline_action'
  | 'offline_cache_miss'
  | 'network_error'
  | 'offline_upload';

export type OfflineWarning = { reason: OfflineWarningReason };

export const networkStatusEvent = 'velmio:network-status';
export const offlineWarningEvent = 'velmio:offline-warning';

const warningPauseMs = 3500;

let snapshot: NetworkStatusSnapshot = {
  isOffline: false,
  connectionType: 'unknown',
  lastOnlineAt: null,
};
let isTracking = false;
let lastWarningAt = 0;

export const isNativeApp = (): boolean => phonePlatform() !== null;

/** Offline tracking and saved answers exist in the phone app only. */
export const isOfflineSupported = isNativeApp;

export const getNetworkStatus = (): NetworkStatusSnapshot => snapshot;

export const isOffline = (): boolean =>
  isOfflineSupported() && (snapshot.isOffline || !navigator.onLine);

function publish(connected: boolean, connectionType: string) {
  snapshot = {
    isOffline: !connected,
    connectionType,
    lastOnlineAt: connected ? Date.now() : snapshot.lastOnlineAt,
  };
  window.dispatchEvent(new CustomEvent(networkStatusEvent, { detail: snapshot }));
}

function readWebView() {
  if (!isOfflineSupported()) publish(true, 'web');
  else publish(navigator.onLine, navigator.onLine ? 'unknown' : 'none');
}

async function followPlugin() {
  const { Network } = await loadPlugin('Network');
  const apply = (status: { connected: boolean; connectionType: string }) =>
    publish(status.connected, status.connected ? status.connectionType || 'unknown' : 'none');
  apply(await Network.getStatus());
  await Network.addListener('networkStatusChange', apply);
}

/** Follows the phone's connection for the rest of the run; safe to call again. */
export function startNetworkMonitoring(): void {
  readWebView();
  if (!isOfflineSupported() || isTracking) return;
  isTracking = true;
  window.addEventListener('online', readWebView);
  window.addEventListener('offline', readWebView);
  followPlugin().catch(() => {
    // The web view's own events carry the tracking alone.
  });
}

/** Announces a warning at once, however short ago the last one was. */
export function dispatchOfflineWarning(reason: OfflineWarningReason): void {
  window.dispatchEvent(
    new CustomEvent<OfflineWarning>(offlineWarningEvent, { detail: { reason } }),
  );
}

/** Announces a warning in the phone app, unless another one has just been shown. */
export function emitOfflineWarning(reason: OfflineWarningReason = 'offline_action'): void {
  const now = Date.now();
  if (!isOfflineSupported() || now - lastWarningAt < warningPauseMs) return;
  lastWarningAt = now;
  dispatchOfflineWarning(reason);
}

/** Whether an action that needs the network may go on; when not, the user has been told. */
export function ensureOnlineForAction(reason: OfflineWarningReason = 'offline_action'): boolean {
  if (!isOffline()) return true;
  emitOfflineWarning(reason);
  return false;
}
