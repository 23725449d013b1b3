export type AudioSessionType = 'auto' | 'playback' | 'play-and-record';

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
    // The microphone works without it, only less well together with loudspeakers.
  }
}
