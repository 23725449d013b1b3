import { apiClient } from '../../foundation/api/apiClient';
import { refreshAccessToken } from '../../foundation/api/renewal';
import { readAccessToken } from '../../foundation/api/storedSession';
import { systemClock } from '../../foundation/clock';
import { ensureOnlineForAction, isNativeApp } from '../../foundation/network/networkStatus';
import { phonePlatform } from '../../foundation/phone/platform';
import { startAudioCapture } from '../audio/startAudioCapture';
import { normalizeAudioSourceMode } from '../audioSourceMode';
import { getClientMetadata } from '../diagnostics/clientMetadata';
import { newAttemptId } from '../diagnostics/newAttemptId';
import { readAloudPlayer as readAloud } from '../readAloud/readAloudPlayer';
import { meetingSettings } from './liveRecordingOptions';
import type { DriverRequest, LiveSessionServices } from './liveSessionServices';
import { liveSessionUrls } from './liveSessionUrls';
import { PageDriver } from './PageDriver';

function createPageDriver({ options, ...request }: DriverRequest): PageDriver {
  const settings = meetingSettings(options);
  return new PageDriver(
    {
      ...request,
      urls: (connection) => liveSessionUrls(settings, connection),
      resumeRecordingId: options.resumeRecordingId ?? null,
      mode: normalizeAudioSourceMode(options.audioSourceMode),
      deviceId: options.audioInputDeviceId ?? null,
      frameMs: options.chunkIntervalMs ?? 60,
    },
    {
      clock: systemClock,
      openSocket: (url) => new WebSocket(url),
      refreshToken: refreshAccessToken,
      storedToken: readAccessToken,
      startCapture: startAudioCapture,
      newId: newAttemptId,
      readAloudState: () => readAloud.getTtsAudioDiagnostics(),
    },
  );
}

/** A live session's surroundings in the app itself. */
export const browserServices: LiveSessionServices = {
  clock: systemClock,
  readAloud,
  reporting: {
    reportSession: (recordingId, report) =>
      apiClient.patch(`/api/v1/recordings/${recordingId}/capture-session`, report, {
        background: true,
      }),
    reportTrace: (recordingId, batch) =>
      apiClient.patch(`/api/v1/recordings/${recordingId}/capture-trace`, batch, {
        background: true,
      }),
  },
  createDriver: createPageDriver,
  clientMetadata: getClientMetadata,
  newId: newAttemptId,
  isPhone: isNativeApp,
  ensureOnline: () => ensureOnlineForAction('offline_action'),
  announceCapture: ({ isRunning }) => {
    if (phonePlatform() !== 'android') return;
    window.dispatchEvent(new Event(`velmio:recording:${isRunning ? 'start' : 'stop'}`));
  },
};
