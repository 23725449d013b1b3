import type { Store } from '../../foundation/stores/Store';
import type { ProblemText } from '../desk/problems';

export type DeviceChooser = {
  /** Empty: none chosen yet. */
  deviceId: string;
  isBusy: boolean;
  error: ProblemText | null;
};

/**
 * The user's own session of a meeting: starts by itself or on a press, pauses, goes on. What it does
 * and says is in `desk.live`, also whether the provider reconnects or a press is needed.
 */
export type RunningMeeting = {
  startMeeting: () => void;
  togglePause: () => void;

  /** Open while the meeting's microphone is missing; null otherwise. */
  deviceChooser: Store<DeviceChooser | null>;
  chooseDevice: (deviceId: string) => void;
  /** "Reconnect". */
  continueWithDevice: () => Promise<void>;
};
