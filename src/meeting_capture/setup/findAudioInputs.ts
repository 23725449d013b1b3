import { type AudioInputDevice, listAudioInputs } from './audioInputs';
import { stopTracks } from '../audio/mediaStreams';
import { requestMicrophoneAccess } from '../audio/microphoneAccess';
import { microphoneErrorCode } from '../microphoneErrorCode';

type FindOptions = {
  /** Opens a microphone meanwhile: only then do browsers tell the names of all. */
  requestAccess?: boolean;
};

/** The inputs to choose from, besides the default one. */
export async function findAudioInputs(
  chosenId: string,
  { requestAccess = false }: FindOptions = {},
): Promise<AudioInputDevice[]> {
  const stream = requestAccess ? await openAny(chosenId) : null;
  try {
    // Before the user has allowed a microphone, browsers list one without id: that is the default.
    return (await listAudioInputs()).filter(({ deviceId }) => deviceId !== '');
  } finally {
    if (stream) stopTracks(stream);
  }
}

/** Opens the chosen microphone, else any: one that was unplugged must not hide the others. */
async function openAny(chosenId: string): Promise<MediaStream> {
  try {
    return await requestMicrophoneAccess({ deviceId: chosenId });
  } catch (error) {
    if (!chosenId || microphoneErrorCode(error) === 530) throw error;
    return requestMicrophoneAccess();
  }
}
