import { acquireMicrophone, type MicrophoneRequest } from './acquireMicrophone';

export type MicrophonePermission = PermissionState | 'unknown';

type PermissionQuery = () => Promise<{ state: string }> | undefined;

const queryPlatform: PermissionQuery = () =>
  // `permissions` is missing in older phones' web views.
  (navigator.permissions as Permissions | undefined)?.query({ name: 'microphone' });

/** Reads the permission without asking the user for it. */
export async function queryMicrophonePermission({
  queryPermission = queryPlatform,
}: { queryPermission?: PermissionQuery } = {}): Promise<MicrophonePermission> {
  try {
    const state = (await queryPermission())?.state;
    return state === 'granted' || state === 'prompt' || state === 'denied' ? state : 'unknown';
  } catch {
    return 'unknown';
  }
}

/**
 * Whether a microphone was opened since the page was loaded. Some platforms never say "granted".
 */
let wasAllowed = false;

/** Opens a microphone; the browser asks the user if it must. The caller stops the stream. */
export async function requestMicrophoneAccess(
  request: Omit<MicrophoneRequest, 'initialStream' | 'signal'> = {},
): Promise<MediaStream> {
  const stream = await acquireMicrophone(request);
  wasAllowed = true;
  return stream;
}

export type PreparedMicrophone =
  | { status: 'needs-permission'; permissionState: Exclude<MicrophonePermission, 'granted'> }
  | { status: 'ready'; permissionState: 'granted'; stream: MediaStream };

/**
 * Opens the microphone if the user has allowed it, or did so since the page was loaded; else the
 * caller first explains why it asks.
 */
export async function prepareMicrophone({
  deviceId,
  getPermissionState = queryMicrophonePermission,
  requestAccess = requestMicrophoneAccess,
}: {
  deviceId?: string | null;
  getPermissionState?: () => Promise<MicrophonePermission>;
  requestAccess?: (request: { deviceId?: string | null }) => Promise<MediaStream>;
} = {}): Promise<PreparedMicrophone> {
  const permissionState = await getPermissionState();
  if (permissionState === 'denied' || (permissionState !== 'granted' && !wasAllowed))
    return { status: 'needs-permission', permissionState };
  return { status: 'ready', permissionState: 'granted', stream: await requestAccess({ deviceId }) };
}
