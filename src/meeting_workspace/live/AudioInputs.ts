import { Store } from '../../foundation/stores/Store';
import type { AudioInputDevice } from '../../meeting_capture/audioInputs';
import type { ProblemText } from '../desk/problems';

/** The microphones to choose from. */
export abstract class AudioInputs {
  /** Null until they have been looked for. */
  readonly devices = new Store<readonly AudioInputDevice[] | null>(null);
  readonly isLoading = new Store(false);
  readonly error = new Store<ProblemText | null>(null);

  abstract readonly reloadAudioDevices: () => Promise<void>;
}
