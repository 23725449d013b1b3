import { expect, it, vi } from 'vitest';
import { fakeMicrophone, isReleased } from '../audio/media.fixture';
import { findAudioInputs } from './findAudioInputs';

it('lists the microphones though the chosen one is gone, and leaves out the one without id', async () => {
  const opened = fakeMicrophone();
  const devices = [
    { kind: 'audioinput', deviceId: '', label: '' },
    { kind: 'audioinput', deviceId: 'desk', label: 'Desk' },
    { kind: 'videoinput', deviceId: 'eye', label: 'Eye' },
  ];
  vi.stubGlobal('navigator', {
    mediaDevices: {
      enumerateDevices: () => Promise.resolve(devices),
      getUserMedia: ({ audio }: { audio: MediaTrackConstraints }) =>
        audio.deviceId
          ? Promise.reject(new DOMException('', 'OverconstrainedError'))
          : Promise.resolve(opened),
    },
  });
  const found = await findAudioInputs('gone', { requestAccess: true });
  vi.unstubAllGlobals();
  expect(found).toEqual([{ deviceId: 'desk', label: 'Desk' }]);
  expect(isReleased(opened)).toBe(true);
});
