import { createContext, useContext } from 'react';
import type { MeetingSetup } from '../records/meetingSettings';

export type RecordingSessionState =
  | 'idle'
  | 'connecting'
  | 'recording'
  | 'paused'
  | 'finalizing'
  | 'done';

/** The hosted meeting as the rest of the app sees it. */
export type ActiveMeetingSummary = {
  projectId: string;
  recordingId: string | null;
  recordingName: string;
  liveProvider: string | null;
  modelName: string | null;
  state: RecordingSessionState;
  elapsedSeconds: number;
  /** Text, translation and speaker of the last transcript row with content, else empty. */
  latestText: string;
  latestTranslationText: string;
  latestSpeaker: string;
};

/** What a caller gives to host a meeting. */
export type MeetingWorkspaceRequest = {
  projectId: string;
  resumeRecording?: {
    id: string;
    name: string;
    liveProvider?: string | null;
    modelName?: string | null;
  } | null;
  /** The meeting's record, when the caller has loaded it already. */
  initialRecording?: { id: string } | null;
  /** The choices made just before the meeting was created. */
  initialSetup?:
    | (Partial<Omit<MeetingSetup, 'autoStart'>> & {
        recordingName?: string;
        liveProvider?: string | null;
        modelName?: string | null;
        audioInputDeviceLabel?: string | undefined;
        contextTopic?: string;
        contextDomain?: string;
        contextNarrative?: string;
        /** The microphone stream that the creation flow has opened. */
        initialAudioStream?: MediaStream | null;
      })
    | null;
  autoStart?: boolean;
  /** Show the workspace at once; true unless given. */
  visible?: boolean | null;
  onComplete?: (recordingId: string) => void;
};

export type ActiveMeeting = {
  /** Null while no meeting is hosted. */
  activeMeeting: ActiveMeetingSummary | null;
  /** Whether a hosted workspace covers the screen. */
  workspaceVisible: boolean;
  openMeetingWorkspace: (request: MeetingWorkspaceRequest) => void;
  closeMeetingWorkspace: () => void;
  minimizeMeetingWorkspace: () => void;
  expandMeetingWorkspace: () => void;
};

const ignore = () => undefined;

/** Live capture provides the value; until then no meeting is ever hosted. */
export const ActiveMeetingContext = createContext<ActiveMeeting>({
  activeMeeting: null,
  workspaceVisible: false,
  openMeetingWorkspace: ignore,
  closeMeetingWorkspace: ignore,
  minimizeMeetingWorkspace: ignore,
  expandMeetingWorkspace: ignore,
});

export const useActiveMeeting = (): ActiveMeeting => useContext(ActiveMeetingContext);
