import type { Recording } from '../../foundation/records/recording';
import { Store } from '../../foundation/stores/Store';
import type { ProblemText } from '../desk/problems';
import { chooseDeviceFirst } from './deviceChooser.texts';
import { failureText } from './failureText';
import type { MeetingSettings } from './MeetingSettings';

export type ChosenDevice = {
  /** Empty: none chosen yet. */
  deviceId: string;
  isBusy: boolean;
  error: ProblemText | null;
};

type DeviceChooserOptions = {
  settings: MeetingSettings;
  /** Called when the user has decided that the meeting goes on. */
  onDecided: () => void;
  /**
   * Goes on with the meeting and the device; calls `close` when there is nothing left to choose.
   */
  goOn: (deviceId: string, saved: Recording, close: () => void) => Promise<void>;
};

/** Codes and words by which a session says that the chosen microphone is not there. */
const isDeviceMissing = (error: string | null) =>
  /RECORDING_ERROR:53[13]$|Requested device not found|NotFound|deviceId/.test(error ?? '');

/** Lets the user take another microphone while the meeting's own is missing; null while it isn't. */
export class DeviceChooser extends Store<ChosenDevice | null> {
  readonly #options: DeviceChooserOptions;

  constructor(options: DeviceChooserOptions) {
    super(null);
    this.#options = options;
  }

  readonly followError = (error: string | null): void => {
    if (!isDeviceMissing(error)) return;
    const { audioInputDeviceId: deviceId } = this.#options.settings.form.getSnapshot();
    this.set({ deviceId, isBusy: false, error: null });
    void this.reloadAudioDevices();
  };

  readonly reloadAudioDevices = async (): Promise<void> => {
    const { inputs } = this.#options.settings;
    await inputs.reload(this.getSnapshot()?.deviceId ?? '');
    const chosen = this.getSnapshot();
    // Only the choice is dropped: an error after a press on "Reconnect" still holds.
    if (chosen && !inputs.has(chosen.deviceId)) this.set({ ...chosen, deviceId: '' });
  };

  readonly chooseDevice = (deviceId: string): void => {
    const chosen = this.getSnapshot();
    if (chosen) this.set({ ...chosen, deviceId, error: null });
  };

  /** For the button "Reconnect". */
  readonly continueWithDevice = async (): Promise<void> => {
    const { settings, onDecided, goOn } = this.#options;
    const chosen = this.getSnapshot();
    if (!chosen || chosen.isBusy) return;
    const { deviceId } = chosen;
    if (!settings.inputs.has(deviceId)) return this.set({ ...chosen, error: chooseDeviceFirst });
    this.set({ ...chosen, isBusy: true, error: null });
    onDecided();
    try {
      const form = { ...settings.form.getSnapshot(), audioInputDeviceId: deviceId };
      await goOn(deviceId, await settings.save('device', form), () => this.set(null));
    } catch (error) {
      this.set({ ...chosen, error: failureText(error, 'Could not save meeting settings.') });
    }
  };
}
