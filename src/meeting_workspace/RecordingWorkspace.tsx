import { Activity, Suspense, useEffect, useMemo, useState } from 'react';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import type { ActiveMeetingSummary } from '../foundation/meeting/activeMeeting';
import type { Recording } from '../foundation/records/recording';
import { useAuth } from '../foundation/session/useAuth';
import { useStore } from '../foundation/stores/Store';
import { OverlayHostContext } from '../foundation/widgets/overlayHost';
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

/** Brings the docking kit along, which phones never need. */
const DesktopMeeting = preloadable(
  async () => (await import('./desktop/DesktopMeeting')).DesktopMeeting,
);

/** The code that this window needs besides, so that the screen comes in one piece. */
export async function loadMeetingLayout(): Promise<void> {
  if (!isPhoneWide()) await DesktopMeeting.preload();
}

type RecordingWorkspaceProps = {
  recordingId: string;
  /** Shown at once, where the caller has it. */
  initialRecording?: Recording | null;
  /** The microphone that was opened while the meeting was set up. */
  initialAudioStream?: MediaStream | null;
  /** False while the screen is only kept, and another page is shown. */
  mobileViewportActive?: boolean;
  /** Puts the screen out of sight in place of leaving it. */
  onMinimize?: () => void;
  onStateChange?: (summary: ActiveMeetingSummary) => void;
  /** The live meeting has ended. */
  onComplete?: (recordingId: string) => void;
  /** From a page, which can be left: the meeting is to go on, with this record. */
  onResume?: (recording: Recording) => void;
};

/** The screen of one meeting. What is typed, open or chosen survives a change of its layout. */
export function RecordingWorkspace({
  mobileViewportActive = true,
  ...meeting
}: RecordingWorkspaceProps) {
  const { user: signedIn, requireAuth } = useAuth();
  const [user, setUser] = useState(signedIn);
  // A session that has merely run out ends no meeting: whoever holds it records on.
  if (signedIn && signedIn.id !== user?.id) setUser(signedIn);
  useEffect(requireAuth, [requireAuth]);
  const transcriptOrder = useTranscriptOrder();
  const host = useMemo(() => ({ shown: mobileViewportActive }), [mobileViewportActive]);
  if (!user) return null;
  return (
    <OverlayHostContext value={host}>
      <MeetingDeskProvider
        {...meeting}
        // Nothing of one meeting or user can end up in another's.
        key={`${user.id} ${meeting.recordingId}`}
        userId={user.id}
        order={transcriptOrder.order}
        isShown={mobileViewportActive}
      >
        <MeetingScreen {...transcriptOrder} />
      </MeetingDeskProvider>
    </OverlayHostContext>
  );
}

function MeetingScreen({ order, setOrder }: ReturnType<typeof useTranscriptOrder>) {
  const { language } = useLanguage();
  const { theme, toggleTheme } = useRecordingTheme();
  const isPhone = useIsPhone();
  const [follow] = useState(() => new FollowScroll());
  const [isDisplayOpen, setDisplayOpen] = useState(false);
  const { record, problems, reloadMeetingDetail } = useMeetingDesk();
  const hasRecord = useStore(record, (recording) => recording !== null);
  const loadProblem = useStore(problems, ({ load }) => load);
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
  return (
    <RecordingThemeRoot theme={theme} className="recording-page-shell">
      {isPhone ? (
        <PhoneMeeting {...layout} />
      ) : (
        <Suspense fallback={<RecordingPageSkeleton language={language} />}>
          <DesktopMeeting {...layout} />
        </Suspense>
      )}
      {!isPhone && <ReadAloudPlayer layout="desktop" />}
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

/** Phones show the chat's button beside the meeting's facts: elsewhere it would lie over what is read. */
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
