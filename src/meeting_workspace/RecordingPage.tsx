import { useEffect, useState } from 'react';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { useActiveMeetingStore } from '../foundation/meeting/activeMeeting';
import { projectDetailHref } from '../foundation/navigation/routes';
import { useRouter } from '../foundation/navigation/useRouter';
import { useAuth } from '../foundation/session/useAuth';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { findHeldMeeting } from '../foundation/stores/projectMeetings';
import { useStore } from '../foundation/stores/Store';
import { Spinner } from '../foundation/widgets/Spinner';
import { MeetingVisit } from './page/MeetingVisit';
import { recordingPageTexts } from './page/recordingPage.texts';
import { RecordingPageFailure } from './page/RecordingPageFailure';
import { RecordingPageFrame } from './page/RecordingPageFrame';
import { RecordingPageSkeleton } from './page/RecordingPageSkeleton';

/** The screen of one meeting, for whoever is signed in. */
export function RecordingPage({ recordingId }: { recordingId: string }) {
  const { user, isLoading, requireAuth } = useAuth();
  useEffect(requireAuth, [requireAuth]);
  if (isLoading || !user) return null;
  // Without the key, the state of one meeting or user would show up in the next one's.
  return <Meeting key={`${user.id} ${recordingId}`} recordingId={recordingId} />;
}

function Meeting({ recordingId }: { recordingId: string }) {
  const { language } = useLanguage();
  const texts = recordingPageTexts[language];
  const host = useActiveMeetingStore();
  const router = useRouter();
  const [page] = useState(
    () => new MeetingVisit({ recordingId, host, onLeave: () => router.back('/history') }),
  );
  useEffect(() => page.open(), [page]);
  const visit = useStore(page);
  const projectId = 'projectId' in visit && visit.projectId;
  useAppShellConfig({
    title: 'Meeting',
    backHref: projectId ? projectDetailHref(projectId, { tab: 'meetings' }) : '/dashboard',
    navItems: [],
  });

  const skeleton = (
    <RecordingPageSkeleton language={language} name={findHeldMeeting(recordingId)?.name} />
  );
  switch (visit.state) {
    case 'loading':
      return skeleton;
    case 'shown':
      return (
        <visit.Workspace
          recordingId={recordingId}
          initialRecording={visit.recording}
          onResume={(recording) => page.show(recording, visit.Workspace)}
        />
      );
    case 'hosted':
      return <RecordingPageFrame language={language} />;
    case 'syncing':
      return visit.isRepeated ? (
        <RecordingPageFrame language={language}>
          <output className="PageMessage">
            {texts.syncing}
            <Spinner size={28} />
          </output>
        </RecordingPageFrame>
      ) : (
        skeleton
      );
    case 'unsynced':
      return (
        <RecordingPageFailure language={language} problem={visit.reason} onRetry={page.retry} />
      );
    case 'failed':
      return (
        <RecordingPageFailure language={language} reason={visit.reason} onRetry={page.retry} />
      );
    case 'leaving':
      return null;
  }
}
