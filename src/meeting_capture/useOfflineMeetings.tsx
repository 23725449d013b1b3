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
import { buildSttContext, normalizeMeetingContext } from './meetingContext';
import type { OfflineRecorder } from './offline/OfflineRecorder';
import { openRecorder, useRecorderState } from './offline/openRecorder';
import { refreshMeetingStatuses } from './projectMeetingsList';
import { audioUploadUrls } from './offline/uploadAudio';

/** Lets a project's page record without a line; it stands there whatever tab is open. */
export const ProjectOfflineRecorder = phoneOnly(async () => {
  const { ProjectOfflineRecorder: Part } = await import('./offline/ProjectOfflineRecorder');
  return Part;
});
const OfflineMeetings = phoneOnly(async () => {
  const { OfflineMeetings: Part } = await import('./offline/OfflineMeetings');
  return Part;
});

/** What the phone app adds to a project's meetings: talks recorded without a line. */
export type OfflineMeetingsInput = {
  isOffline: boolean;
  /** The running recording stands in place of search, meetings and actions. */
  isRecording: boolean;
  canRecord: boolean;
  onRecord: () => void;
  /** The running recording, or those that wait. */
  recordings: ReactNode;
};

/** Null in a browser. */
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
    // It may have taken minutes, and the user may be busy elsewhere.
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
