import { acquireMicrophone, type MicrophoneRequest } from './audio/acquireMicrophone';

export type MicrophonePermission = PermissionState | 'unknown';

type PermissionQuery = () => Promise<{ state: string }> | undefined;

const queryPlatform: PermissionQuery = () =>
  // Missing in older phones' web views.
  (navigator.permissions as Permissions | undefined)?.query({ name: 'microphone' });

/** Asks without bothering the user. */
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

/** Opens a microphone; the browser asks the user if it must. The caller stops the stream. */
export const requestMicrophoneAccess = (
  request: Omit<MicrophoneRequest, 'initialStream' | 'signal'> = {},
): Promise<MediaStream> => acquireMicrophone(request);

export type PreparedMicrophone =
  | { status: 'needs-permission'; permissionState: Exclude<MicrophonePermission, 'granted'> }
  | { status: 'ready'; permissionState: 'granted'; stream: MediaStream };

/** Opens the microphone if that needs no question; else the caller first explains why it asks. */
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
  if (permissionState !== 'granted') return { status: 'needs-permission', permissionState };
  return { status: 'ready', permissionState, stream: await requestAccess({ deviceId }) };
}
