import type { ReactNode } from 'react';
import { DEFAULT_SPEECH_LANGUAGES } from '../foundation/spoken_languages/languageList';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { recordingDetailHref } from '../foundation/navigation/routes';
import { useRouter } from '../foundation/navigation/useRouter';
import { useNetworkStatus } from '../foundation/network/NetworkStatusProvider';
import { dispatchOfflineWarning, ensureOnlineForAction } from '../foundation/network/networkStatus';
import { phoneOnly } from '../foundation/phone/phoneOnly';
import type { Project } from '../foundation/records/project';
import { useStore } from '../foundation/stores/Store';
import { defaultMeetingName } from './creation/defaultMeetingName';
import { buildSttContext, normalizeMeetingContext } from './setup/meetingContext';
import type { OfflineRecorder } from './offline/OfflineRecorder';
import { openRecorder, useRecorderState } from './offline/openRecorder';
import { refreshMeetingStatuses } from './projectMeetingsList';
import { audioUploadUrls } from './offline/uploadAudio';

/**
 * Records talks without a connection. To be drawn on every tab of a project's page: when it goes,
 * the recording ends.
 */
export const ProjectOfflineRecorder = phoneOnly(async () => {
  const { ProjectOfflineRecorder: Part } = await import('./offline/ProjectOfflineRecorder');
  return Part;
});
const OfflineMeetings = phoneOnly(async () => {
  const { OfflineMeetings: Part } = await import('./offline/OfflineMeetings');
  return Part;
});

/** What the phone app adds to a project's meetings: talks recorded without a connection. */
export type OfflineMeetingsInput = {
  isOffline: boolean;
  /**
   * True while a talk is recorded: the recorder then takes the place of search, list and buttons.
   */
  isRecording: boolean;
  canRecord: boolean;
  onRecord: () => void;
  /** The recorder while it runs, else the recordings that this phone keeps. */
  recordings: ReactNode;
};

/** Null in a browser, which records nothing without a connection. */
export function useOfflineMeetings({
  project,
  language,
}: {
  project: Project;
  language: UiLanguage;
}): OfflineMeetingsInput | null {
  const recorder = useStore(openRecorder);
  const state = useRecorderState();
  const { isOffline } = useNetworkStatus();
  const router = useRouter();
  if (!recorder) return null;

  const upload = async (from: OfflineRecorder, localId: string) => {
    if (!ensureOnlineForAction('offline_upload')) return;
    if (audioUploadUrls().length === 0) return dispatchOfflineWarning('offline_upload');
    const recordingId = await from.upload(localId);
    if (recordingId === null) return;
    void refreshMeetingStatuses(project.id);
    // The upload may have taken minutes: a user who has left the page is not called away.
    if (recordingId && !from.isDisposed) router.push(recordingDetailHref(recordingId));
  };

  return {
    isOffline,
    isRecording: state !== 'idle' && state !== 'uploading',
    canRecord: state === 'idle',
    onRecord: () =>
      void recorder.start({
        projectId: project.id,
        name: defaultMeetingName(language),
        speechLanguages: [...DEFAULT_SPEECH_LANGUAGES],
        sttContext: buildSttContext(normalizeMeetingContext(project.meeting_context)),
      }),
    recordings: (
      <OfflineMeetings
        language={language}
        recorder={recorder}
        isOffline={isOffline}
        onUpload={(localId) => void upload(recorder, localId)}
      />
    ),
  };
}
