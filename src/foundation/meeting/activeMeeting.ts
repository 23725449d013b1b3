import { createContext, useContext } from 'react';
import type { MeetingSetup } from '../records/meetingSettings';
import type { Recording } from '../records/recording';
import { type Readable, useStore } from '../stores/Store';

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
  /** The meeting waits for its host, whose line is lost. */
  isWaiting?: boolean;
  /** Somebody asks the user to be let in. */
  isGuestWaiting?: boolean;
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
  initialRecording?: Recording | null;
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
  /** While a session of the user's own is live, this can bring back its meeting, but host no other. */
  openMeetingWorkspace: (request: MeetingWorkspaceRequest) => void;
  closeMeetingWorkspace: () => void;
  minimizeMeetingWorkspace: () => void;
  expandMeetingWorkspace: () => void;
};

/** Live capture provides it. A store: the meeting changes with every word, and few care for each. */
export const ActiveMeetingContext = createContext<Readable<ActiveMeeting> | null>(null);

/** For those who look at the meeting when something happens, not while they are drawn. */
export function useActiveMeetingStore(): Readable<ActiveMeeting> {
  const store = useContext(ActiveMeetingContext);
  if (!store) throw new Error('useActiveMeeting must be used inside <ActiveMeetingProvider>');
  return store;
}

/** Draws again when what `select` picks has changed; without it, with every word that is spoken. */
export function useActiveMeeting(): ActiveMeeting;
export function useActiveMeeting<Part>(select: (meeting: ActiveMeeting) => Part): Part;
export function useActiveMeeting<Part>(select?: (meeting: ActiveMeeting) => Part) {
  const store = useActiveMeetingStore();
  return useStore(store, (meeting) => (select ? select(meeting) : meeting));
}

const liveStates: readonly (RecordingSessionState | undefined)[] = [
  'connecting',
  'recording',
  'paused',
  'finalizing',
];

/** Whether a session is held in this state: leaving it now would cost words. */
export const isSessionLive = (state: RecordingSessionState | undefined): boolean =>
  liveStates.includes(state);

/** Whether the user's own session is live. To load the page anew would interrupt it. */
export const isInMeeting = ({ activeMeeting }: Pick<ActiveMeeting, 'activeMeeting'>): boolean =>
  isSessionLive(activeMeeting?.state);

/** Whether the user's own session is live in another meeting than this one. */
export const isLiveElsewhere = (
  activeMeeting: ActiveMeetingSummary | null,
  recordingId: string,
): boolean => activeMeeting?.recordingId !== recordingId && isSessionLive(activeMeeting?.state);

/** The project whose meeting keeps others from starting. Whoever only looks at one can start another. */
export const liveProjectId = (activeMeeting: ActiveMeetingSummary | null): string | null =>
  activeMeeting && isSessionLive(activeMeeting.state) ? activeMeeting.projectId : null;
