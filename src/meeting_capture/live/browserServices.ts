/*
 * Binds a live session to the real app, handing it the clock, the API client, the microphone,
 * sockets and the phone's plugin as one object of functions. Two factories take the same request:
 * one driver works with sound captured in the page, the other with the phone's plugin. The second
 * factory gives null where it does not apply, so a caller must be ready to fall back on the first.
 * Both take the screen's options out of the request and settle the defaults.
 */
import { apiClient } from '../../foundation/api/apiClient';
import { meetingPath } from '../../foundation/api/paths';
import { refreshAccessToken } from '../../foundation/api/renewal';
import { readAccessToken, readRefreshToken } from '../../foundation/api/storedSession';
import { slowLimits } from '../../foundation/api/timeLimits';
import { systemClock } from '../../foundation/clock';
import { apiBaseUrl } from '../../foundation/config';
import { newId as newAttemptId } from '../../foundation/ids';
import { ensureOnlineForAction, isNativeApp } from '../../foundation/network/networkStatus';
import { onAppSeen } from '../../foundation/phone/onAppSeen';
import { phonePlatform } from '../../foundation/phone/platform';
import { loadPlugin } from '../../foundation/phone/plugins';
import { stopTracks } from '../audio/mediaStreams';
import { startAudioCapture } from '../audio/startAudioCapture';
import { listAudioInputs } from '../setup/audioInputs';
import { normalizeAudioSourceMode } from '../setup/audioSourceMode';
import { getClientMetadata } from '../diagnostics/clientMetadata';
import { requestMicrophoneAccess } from '../audio/microphoneAccess';
import { readAloudPlayer as readAloud } from '../readAloud/readAloudPlayer';
import { isRoomPaused, readStanding } from '../viewer/askRoom';
import { isPhoneRecording, stopPhone } from './isPhoneRecording';
import { readAloudChoice } from './liveRecordingOptions';
import type { DriverRequest, LiveSessionServices } from './liveSessionServices';
import { liveSessionUrls } from './liveSessionUrls';
import { PageDriver } from './PageDriver';
import { PhoneDriver } from './PhoneDriver';

function createPageDriver({ options, ...request }: DriverRequest): PageDriver {
  // Defaults are filled in with ??, so only null and undefined are replaced: without
  // chunkIntervalMs a frame lasts 60 ms, while a given 0 would be passed on as 0.
  return new PageDriver(
    {
      ...request,
      // A function and not a list, so that each call builds the addresses from the connection it
      // is given, while the options stay those of the request.
      urls: (connection) => liveSessionUrls(options, connection),
      resumeRecordingId: options.resumeRecordingId ?? null,
      mode: normalizeAudioSourceMode(options.audioSourceMode),
      deviceId: options.audioInputDeviceId ?? null,
      frameMs: options.chunkIntervalMs ?? 60,
    },
    {
      clock: systemClock,
      // The constructor throws at once on a malformed address. Otherwise it returns before the
      // line is open, so listeners have to be attached in the same turn.
      openSocket: (url) => new WebSocket(url),
      refreshToken: refreshAccessToken,
      storedToken: readAccessToken,
      startCapture: startAudioCapture,
      newId: newAttemptId,
      // The arrow keeps the method bound to its player and reads the state at the moment of the
      // call.
      readAloudState: () => readAloud.getTtsAudioDiagnostics(),
    },
  );
}

/**
 * The stored token is read at each call, so one that was replaced meanwhile is picked up. Without
 * a base address the result would be a path with no host, hence null when either part is absent.
 */
function phoneRenewal() {
  const refreshToken = readRefreshToken();
  if (!apiBaseUrl || !refreshToken) return null;
  return { refreshUrl: `${apiBaseUrl}/api/v1/auth/refresh`, refreshToken };
}

/** Only Android lets an app record behind a locked screen, and only its microphone. */
function createPhoneDriver({ options, ...request }: DriverRequest): PhoneDriver | null {
  const isMicrophoneAlone = normalizeAudioSourceMode(options.audioSourceMode) === 'input_only';
  // Decided before anything is built: another platform, or a mode that does not normalize to
  // 'input_only', yields null.
  if (phonePlatform() !== 'android' || !isMicrophoneAlone) return null;
  const resumeRecordingId = options.resumeRecordingId ?? null;
  return new PhoneDriver(
    {
      ...request,
      // Only the token varies here. The meeting is fixed when the driver is made: the resumed one,
      // or null for a new one.
      urls: (token) => liveSessionUrls(options, { token, recordingId: resumeRecordingId }),
      resumeRecordingId,
      deviceId: options.audioInputDeviceId ?? null,
      readAloud: readAloudChoice(options),
    },
    {
      clock: systemClock,
      loadPlugin: () => loadPlugin('LiveSession'),
      refreshToken: refreshAccessToken,
      storedToken: readAccessToken,
      renewal: phoneRenewal,
      listInputs: () => listAudioInputs(),
      // The stream is opened only to obtain permission. Its tracks are stopped straight away so
      // that the page does not go on holding the microphone.
      askForMicrophone: async () => stopTracks(await requestMicrophoneAccess()),
      readAloud,
      onAppSeen,
      newId: newAttemptId,
    },
  );
}

/** The services that a live session works with in the app; tests have their own. */
export const browserServices: LiveSessionServices = {
  clock: systemClock,
  readAloud,
  reporting: {
    // The promise is returned so that CaptureReports can catch a failure and drop it.
    reportSession: (recordingId, report) =>
      apiClient.patch(`${meetingPath(recordingId)}/capture-session`, report, {
        background: true,
      }),
    reportTrace: (recordingId, batch) =>
      apiClient.patch(`${meetingPath(recordingId)}/capture-trace`, batch, {
        background: true,
      }),
  },
  // The body is typed unknown because nothing checks it here; whoever reads it has to.
  readTranscript: async (recordingId) =>
    (await apiClient.get<unknown>(`${meetingPath(recordingId)}/transcript-segments`, slowLimits))
      .data,
  readStanding,
  isRoomPaused,
  isPhoneRecording,
  stopPhone,
  createDriver: createPageDriver,
  createPhoneDriver,
  clientMetadata: getClientMetadata,
  newId: newAttemptId,
  isPhone: isNativeApp,
  ensureOnline: () => ensureOnlineForAction('offline_action'),
  // Keeps no state: calling it twice with the same value sends the event twice. The event carries
  // no detail, so a listener learns only of the start or stop.
  announceCapture: ({ isRunning }) => {
    if (phonePlatform() !== 'android') return;
    window.dispatchEvent(new Event(`velmio:recording:${isRunning ? 'start' : 'stop'}`));
  },
};
