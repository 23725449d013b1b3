export type AudioInputDevice = {
  /** Empty: the default input. */
  deviceId: string;
  label: string;
};

/**
 * Lists the microphones. Browsers tell their names only while one is open or after one was allowed.
 */
export async function listAudioInputs(
  mediaDevices: Pick<MediaDevices, 'enumerateDevices'> | undefined = globalThis.navigator
    ?.mediaDevices,
): Promise<AudioInputDevice[]> {
  if (!mediaDevices?.enumerateDevices) {
    throw new Error('This browser cannot list audio input devices.');
  }
  const devices = await mediaDevices.enumerateDevices();
  return devices
    .filter(({ kind }) => kind === 'audioinput')
    .map(({ deviceId, label }, index) => ({
      deviceId,
      label: label || `Audio input ${index + 1}`,
    }));
}
