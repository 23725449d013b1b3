import type { Clock } from '../../foundation/clock';
import { type AudioSession, platformAudioSession, setAudioSessionType } from './audioSession';
import { liveAudioTrack, stopTracks } from './mediaStreams';
import { withMediaTimeout } from './withMediaTimeout';

export type MicrophoneRequest = {
  /** Empty: the default input. */
  deviceId?: string | null;
  /** An open microphone; used if it fits, else stopped. */
  initialStream?: MediaStream | null;
  timeoutMs?: number;
  signal?: AbortSignal;
  requestMedia?: (constraints: MediaStreamConstraints) => Promise<MediaStream>;
  audioSession?: AudioSession;
  clock?: Clock;
};

export function requestUserMedia(constraints: MediaStreamConstraints): Promise<MediaStream> {
  // Missing on pages that were not opened over https.
  const devices: MediaDevices | undefined = navigator.mediaDevices;
  if (devices) return devices.getUserMedia(constraints);
  return Promise.reject(
    new DOMException('This device cannot request microphone access.', 'NotSupportedError'),
  );
}

function fitsDevice(stream: MediaStream, deviceId: string | null | undefined): boolean {
  const track = liveAudioTrack(stream);
  if (!track) return false;
  const actualId = track.getSettings().deviceId;
  return !deviceId || !actualId || actualId === deviceId;
}

/** Opens the wanted microphone. Some browsers open another one first, so it is asked for twice. */
export async function acquireMicrophone({
  deviceId,
  initialStream,
  timeoutMs,
  signal,
  requestMedia = requestUserMedia,
  audioSession = platformAudioSession(),
  clock,
}: MicrophoneRequest = {}): Promise<MediaStream> {
  setAudioSessionType(audioSession, 'play-and-record');
  if (initialStream) {
    if (fitsDevice(initialStream, deviceId)) return initialStream;
    stopTracks(initialStream);
  }
  const audio: MediaTrackConstraints = {
    ...(deviceId && { deviceId: { exact: deviceId } }),
    echoCancellation: true,
    noiseSuppression: true,
    autoGainControl: true,
    channelCount: 1,
  };
  for (let triesLeft = deviceId ? 2 : 1; triesLeft > 0; triesLeft -= 1) {
    setAudioSessionType(audioSession, 'auto');
    const request = requestMedia({ audio, video: false });
    // The second try begins only when the first one gave another device.
    const stream = await withMediaTimeout(request, stopTracks, { timeoutMs, signal, clock });
    setAudioSessionType(audioSession, 'play-and-record');
    if (fitsDevice(stream, deviceId)) return stream;
    stopTracks(stream);
  }
  throw Object.assign(
    new DOMException(
      'The browser did not activate the selected audio input device.',
      'OverconstrainedError',
    ),
    { constraint: 'deviceId' },
  );
}
