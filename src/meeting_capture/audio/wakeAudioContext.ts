import { resumeAudioContext } from './resumeAudioContext';
import { untilPressed } from './untilPressed';

/**
 * Whether the user has ever pressed on this page. Browsers that don't tell count as pressed: a wait
 * for nothing would hide a broken microphone.
 */
const hasBeenPressed = () =>
  (globalThis.navigator as Partial<Navigator> | undefined)?.userActivation?.hasBeenActive ?? true;

/** A browser that needs no press starts the sound well within this time. */
const mayWakeUnaskedMs = 1000;

type Waking = {
  signal?: AbortSignal | undefined;
  onAwaitingPress?: ((isAwaiting: boolean) => void) | undefined;
};

/**
 * Lets a meeting's sound run. After a reload the page has not been pressed yet, and some browsers
 * keep it silent until then: that is no broken microphone, and must not end the meeting.
 */
export async function wakeAudioContext(
  context: AudioContext,
  { signal, onAwaitingPress = () => {} }: Waking = {},
): Promise<void> {
  if (hasBeenPressed()) return resumeAudioContext(context);
  try {
    return await resumeAudioContext(context, { timeoutMs: mayWakeUnaskedMs });
  } catch {
    onAwaitingPress(true);
  }
  try {
    await untilPressed(hasBeenPressed, signal);
  } finally {
    onAwaitingPress(false);
  }
  return resumeAudioContext(context);
}
