type AudioSessionType = 'auto' | 'playback' | 'play-and-record';

export type AudioSession = { type: string };

/** How the page tells iPhones what it does with sound; other browsers have nothing of the kind. */
export const platformAudioSession = (): AudioSession | undefined =>
  (globalThis.navigator as (Navigator & { audioSession?: AudioSession }) | undefined)?.audioSession;

export function setAudioSessionType(
  session: AudioSession | undefined,
  type: AudioSessionType,
): void {
  try {
    if (session) session.type = type;
  } catch {
    // Without the type the microphone still works, only less well together with loudspeakers.
  }
}

let capturesRunning = 0;

/**
 * Whether a capture runs. Read-aloud must then not claim the phone's sound for playback alone: that
 * would silence the microphone.
 */
export const isMicrophoneInUse = (): boolean => capturesRunning > 0;

/** Notes that a capture runs, until the returned function is called. */
export function holdMicrophone(): () => void {
  capturesRunning += 1;
  let isHeld = true;
  return () => {
    if (isHeld) capturesRunning -= 1;
    isHeld = false;
  };
}
