import type { Texts } from '../../foundation/ui_language/uiLanguage';
import { Store } from '../../foundation/stores/Store';
import type { AudioInputDevice } from '../../meeting_capture/setup/audioInputs';
import { findAudioInputs } from '../../meeting_capture/setup/findAudioInputs';
import type { ProblemText } from '../desk/problems';
import { failureText } from './failureText';

/** The microphones to choose from, besides the default one. */
export class AudioInputs {
  /** Null until the microphones have been looked for. */
  readonly devices = new Store<readonly AudioInputDevice[] | null>(null);
  readonly isLoading = new Store(false);
  /** Why the microphones could not be listed. */
  readonly error = new Store<ProblemText | null>(null);
  #searches = 0;

  get held(): readonly AudioInputDevice[] {
    return this.devices.getSnapshot() ?? [];
  }

  has(deviceId: string): boolean {
    return this.held.some((device) => device.deviceId === deviceId);
  }

  /** Looks for the microphones, unless that was done already. */
  readonly load = async (): Promise<void> => {
    if (this.devices.getSnapshot() === null && !this.isLoading.getSnapshot()) {
      await this.#find('', { requestAccess: false });
    }
  };

  /**
   * Looks again, with a microphone open meanwhile (`chosenId`, if it is there): only then browsers
   * tell the names of all.
   */
  readonly reload = (chosenId: string): Promise<void> =>
    this.#find(chosenId, { requestAccess: true });

  async #find(chosenId: string, options: { requestAccess: boolean }): Promise<void> {
    this.#searches += 1;
    const search = this.#searches;
    this.isLoading.set(true);
    this.error.set(null);
    let devices: readonly AudioInputDevice[] = [];
    let error: ProblemText | null = null;
    try {
      devices = await findAudioInputs(chosenId, options);
    } catch (failure) {
      error = failureText(failure, notListed);
    }
    if (search !== this.#searches) return;
    this.error.set(error);
    this.devices.set(devices);
    this.isLoading.set(false);
  }
}

const notListed: Texts<string> = {
  en: 'Could not load audio input devices.',
  ja: '音声入力デバイスを読み込めませんでした。',
  vi: 'Không thể tải danh sách thiết bị âm thanh đầu vào.',
};
