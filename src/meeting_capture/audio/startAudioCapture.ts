import type { AudioSourceMode } from '../../foundation/records/meetingSettings';
import { noLoudspeaker } from '../microphoneErrorCode';
import { acquireMicrophone, type MicrophoneRequest } from './acquireMicrophone';
import type { AudioCapture } from './AudioCapture';
import { loadBlockReader } from './blockReader';
import { CaptureGraph } from './CaptureGraph';
import { liveAudioTrack, stopTracks } from './mediaStreams';
import { untilPressed } from './untilPressed';
import { wakeAudioContext } from './wakeAudioContext';
import { withMediaTimeout } from './withMediaTimeout';

type CaptureRequest = {
  mode: AudioSourceMode;
  /** Empty: the default input. */
  inputDeviceId?: string | null;
  /** An open microphone; the capture owns it from now on. */
  initialStream?: MediaStream | null;
  signal?: AbortSignal;
  /** Gets each step for the server's log, worded as the log keeps it. */
  onStep?: (text: string) => void;
  /**
   * True while the browser gives no sound before a press anywhere on the page; then false again.
   */
  onAwaitingPress?: (isAwaiting: boolean) => void;
};

type Platform = {
  mediaDevices?: Pick<MediaDevices, 'getUserMedia' | 'getDisplayMedia'>;
  createAudioContext?: () => AudioContext;
};

/** Newer fields than TypeScript's own list knows. */
type SharedAudioOptions = DisplayMediaStreamOptions & {
  selfBrowserSurface: 'exclude';
  surfaceSwitching: 'include';
  systemAudio: 'include';
};

const sharedAudioOptions: SharedAudioOptions = {
  video: { displaySurface: 'browser' },
  audio: {
    echoCancellation: false,
    noiseSuppression: false,
    autoGainControl: false,
    channelCount: 2,
  },
  selfBrowserSurface: 'exclude',
  surfaceSwitching: 'include',
  systemAudio: 'include',
};

/** Browsers ask what to share only within seconds of a press; after a reload there was none. */
const isFreshlyPressed = () =>
  (globalThis.navigator as Partial<Navigator> | undefined)?.userActivation?.isActive ?? true;

async function awaitFreshPress({ signal, onAwaitingPress }: SharingSteps): Promise<void> {
  if (isFreshlyPressed()) return;
  onAwaitingPress(true);
  try {
    await untilPressed(isFreshlyPressed, signal);
  } finally {
    onAwaitingPress(false);
  }
}

type SharingSteps = Required<Pick<CaptureRequest, 'onStep' | 'onAwaitingPress'>> & {
  signal: AbortSignal | undefined;
};

async function openSharedAudio(
  mediaDevices: NonNullable<Platform['mediaDevices']>,
  steps: SharingSteps,
): Promise<MediaStream> {
  const { signal, onStep } = steps;
  if (!('getDisplayMedia' in mediaDevices)) {
    throw new Error(
      'This browser cannot capture shared tab/system audio. Use Chrome or Edge, or choose Input device only with Stereo Mix/VB-CABLE.',
    );
  }
  await awaitFreshPress(steps);
  onStep('Đang yêu cầu chia sẻ âm thanh tab/hệ thống');
  const request = mediaDevices.getDisplayMedia(sharedAudioOptions);
  const shared = await withMediaTimeout(request, stopTracks, { signal });
  if (shared.getAudioTracks().length > 0) return shared;
  stopTracks(shared);
  throw new Error(
    'No meeting/system audio was shared. Select a tab/window with audio and enable audio sharing, or choose Input device only with Stereo Mix/VB-CABLE.',
  );
}

/** Opens a meeting's sound. A failure leaves nothing open. */
export async function startAudioCapture(
  {
    mode,
    inputDeviceId,
    initialStream,
    signal,
    onStep = () => {},
    onAwaitingPress = () => {},
  }: CaptureRequest,
  {
    mediaDevices = globalThis.navigator?.mediaDevices,
    createAudioContext = () => new AudioContext(),
  }: Platform = {},
): Promise<AudioCapture> {
  if (!mediaDevices?.getUserMedia) {
    throw new Error('This browser cannot capture audio input. Use Chrome or Edge.');
  }
  const acquire = (request: MicrophoneRequest = {}) =>
    acquireMicrophone({
      ...request,
      requestMedia: (constraints) => mediaDevices.getUserMedia(constraints),
    });
  const releases: (() => void)[] = [];
  try {
    onStep('Đang kết nối microphone');
    const microphone = await acquire({ deviceId: inputDeviceId, initialStream, signal });
    releases.push(() => stopTracks(microphone));
    const inputTrack = liveAudioTrack(microphone);
    if (!inputTrack) {
      throw new DOMException('Audio input stream is not active.', 'NotReadableError');
    }
    onStep('Kết nối thành công microphone');

    const audioContext = createAudioContext();
    releases.push(() => void audioContext.close().catch(() => {}));
    const readerLoaded = loadBlockReader(audioContext);
    onStep('Đang khởi động AudioContext');
    try {
      await wakeAudioContext(audioContext, { signal, onAwaitingPress });
    } catch (error) {
      // The microphone is open: what Firefox misses is a device to play on.
      if (signal?.aborted || !/firefox/i.test(navigator.userAgent)) throw error;
      throw new Error(noLoudspeaker, { cause: error });
    }
    await readerLoaded;
    onStep('AudioContext sẵn sàng');

    let shared: MediaStream | null = null;
    if (mode !== 'input_only') {
      // A user who has given up meanwhile must not be asked what to share.
      signal?.throwIfAborted();
      shared = await openSharedAudio(mediaDevices, { signal, onStep, onAwaitingPress });
      const opened = shared;
      releases.push(() => stopTracks(opened));
      onStep('Kết nối thành công âm thanh chia sẻ');
    }
    return new CaptureGraph({ mode, audioContext, microphone, inputTrack, shared, acquire });
  } catch (error) {
    for (const release of releases.reverse()) release();
    throw error;
  }
}
