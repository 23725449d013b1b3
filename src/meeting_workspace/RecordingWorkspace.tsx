import { Activity, Suspense, useContext, useEffect, useMemo, useState } from 'react';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import type { ActiveMeetingSummary } from '../foundation/meeting/activeMeeting';
import type { Recording } from '../foundation/records/recording';
import { useAuth } from '../foundation/session/useAuth';
import { useStore } from '../foundation/stores/Store';
import { OverlayHostContext } from '../foundation/widgets/dialogs/overlayHost';
import { ErrorBoundary } from '../foundation/widgets/ErrorBoundary';
import { preloadable } from '../foundation/widgets/preloadable';
import { isPhoneWide, useIsPhone } from '../foundation/widgets/useIsPhone';
import { ProjectChatWidget } from '../project_chat/ProjectChatWidget';
import { problemText } from './desk/problems';
import { MeetingDeskProvider } from './desk/MeetingDeskProvider';
import { useMeetingDesk } from './desk/useMeetingDesk';
import { MeetingDialogs } from './dialogs/MeetingDialogs';
import { FollowScroll } from './follow/FollowScroll';
import { ReadAloudPlayer } from './live/ReadAloudPlayer';
import { RecordingThemeRoot } from './look/RecordingThemeRoot';
import { TranscriptDisplayDialog } from './look/TranscriptDisplayDialog';
import { useRecordingTheme } from './look/useRecordingTheme';
import { useTranscriptOrder } from './look/useTranscriptOrder';
import { RecordingPageFailure } from './page/RecordingPageFailure';
import { RecordingPageSkeleton } from './page/RecordingPageSkeleton';
import { PhoneMeeting } from './phone/PhoneMeeting';
import { useScrollLock } from './phone/useScrollLock';

/** Loaded on demand: it brings the docking kit along, which phones never need. */
const DesktopMeeting = preloadable(
  async () => (await import('./desktop/DesktopMeeting')).DesktopMeeting,
);

/** Loads the desktop's layout beforehand: the screen would otherwise appear without it at first. */
export async function loadMeetingLayout(): Promise<void> {
  if (!isPhoneWide()) await DesktopMeeting.preload();
}

type RecordingWorkspaceProps = {
  recordingId: string;
  /** The meeting's record, if the caller has it: the screen then opens without loading it. */
  initialRecording?: Recording | null;
  /** The microphone's stream, opened while the meeting was set up. */
  initialAudioStream?: MediaStream | null;
  /** False while another page is shown and this screen is only kept in the background. */
  mobileViewportActive?: boolean;
  /** Hides the screen, where the user would otherwise leave it. */
  onMinimize?: () => void;
  onStateChange?: (summary: ActiveMeetingSummary) => void;
  /** Called when the live meeting has ended. */
  onComplete?: (recordingId: string) => void;
  /** Called when a meeting shown in a page is to go on: the host takes it over with this record. */
  onResume?: (recording: Recording) => void;
};

/** The screen of one meeting. What is typed, open or chosen survives a change of layout. */
export function RecordingWorkspace({
  mobileViewportActive = true,
  ...meeting
}: RecordingWorkspaceProps) {
  const { user: signedIn, requireAuth } = useAuth();
  const [user, setUser] = useState(signedIn);
  // Keeps the user when their sign-in expires: a running recording would end with the screen.
  if (signedIn && signedIn.id !== user?.id) setUser(signedIn);
  useEffect(requireAuth, [requireAuth]);
  const transcriptOrder = useTranscriptOrder();
  const host = useMemo(() => ({ shown: mobileViewportActive }), [mobileViewportActive]);
  if (!user) return null;
  return (
    <OverlayHostContext value={host}>
      <MeetingDeskProvider
        {...meeting}
        // Without the key, the state of one meeting or user would show up in the next one's.
        key={`${user.id} ${meeting.recordingId}`}
        userId={user.id}
        order={transcriptOrder.order}
        isShown={mobileViewportActive}
      >
        <MeetingTitle />
        <MeetingScreen {...transcriptOrder} />
      </MeetingDeskProvider>
    </OverlayHostContext>
  );
}

/** The title of the browser's tab while the meeting is in sight. */
function MeetingTitle() {
  const { shown } = useContext(OverlayHostContext);
  const name = useStore(useMeetingDesk().record, (recording) => recording?.name);
  return shown && name && <title>{name}</title>;
}

function MeetingScreen({ order, setOrder }: ReturnType<typeof useTranscriptOrder>) {
  const { language } = useLanguage();
  const { theme, toggleTheme } = useRecordingTheme();
  const isPhone = useIsPhone();
  const [follow] = useState(() => new FollowScroll());
  const [isDisplayOpen, setDisplayOpen] = useState(false);
  const { record, transcript, isLoading, problems, reloadMeetingDetail } = useMeetingDesk();
  const isFirstLoad = useStore(isLoading);
  const hasRecord = useStore(record, (recording) => recording !== null);
  const loadProblem = useStore(problems, ({ load }) => load);
  useEffect(() => transcript.keepInView(follow.secondInView), [transcript, follow]);
  useScrollLock(isPhone && 'recording-detail-mobile-scroll-lock');

  if (!hasRecord) {
    return loadProblem ? (
      <RecordingPageFailure
        language={language}
        reason={problemText(loadProblem, language)}
        onRetry={() => void reloadMeetingDetail()}
      />
    ) : (
      <RecordingPageSkeleton language={language} />
    );
  }

  const layout = { order, follow, openDisplaySettings: () => setDisplayOpen(true) };
  const phoneMeeting = <PhoneMeeting {...layout} />;
  return (
    <RecordingThemeRoot
      theme={theme}
      className="recording-page-shell"
      data-loading={isFirstLoad || undefined}
    >
      {isPhone ? (
        phoneMeeting
      ) : (
        // The code may be slow to come, or not come, when a tablet is turned in a running meeting.
        <ErrorBoundary address={record.recordingId} fallback={phoneMeeting}>
          <Suspense fallback={phoneMeeting}>
            <DesktopMeeting {...layout} />
            <ReadAloudPlayer layout="desktop" />
          </Suspense>
        </ErrorBoundary>
      )}
      <ProjectChat isPhone={isPhone} />
      <MeetingDialogs />
      {isDisplayOpen && (
        <TranscriptDisplayDialog
          language={language}
          theme={theme}
          onToggleTheme={toggleTheme}
          transcriptOrder={order}
          onTranscriptOrderChange={setOrder}
          onClose={() => setDisplayOpen(false)}
        />
      )}
    </RecordingThemeRoot>
  );
}

/** On phones the chat's button shows on the "info" tab only: elsewhere it would cover the text. */
function ProjectChat({ isPhone }: { isPhone: boolean }) {
  const { record, tab } = useMeetingDesk();
  const { language } = useLanguage();
  const projectId = useStore(record, (recording) => recording?.project_id);
  const isHidden = useStore(tab, (open) => isPhone && open !== 'info');
  if (!projectId) return null;
  return (
    <Activity mode={isHidden ? 'hidden' : 'visible'}>
      <ProjectChatWidget projectId={projectId} language={language} />
    </Activity>
  );
}
