import { useEffect, useState } from 'react';
import { apiClient } from '../foundation/api/apiClient';
import { detailText } from '../foundation/api/failures';
import { OfflineRequestBlocked } from '../foundation/api/offlineGate';
import { useLanguage } from '../foundation/language/LanguageProvider';
import { projectDetailHref } from '../foundation/navigation/routes';
import { useRouter } from '../foundation/navigation/useRouter';
import type { Recording } from '../foundation/records/recording';
import { useAuth } from '../foundation/session/useAuth';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { findHeldMeeting } from '../foundation/stores/projectMeetings';
import { Button } from '../foundation/widgets/Button';
import { recordingPageTexts } from './page/recordingPage.texts';
import { RecordingPageFrame } from './page/RecordingPageFrame';
import { RecordingPageSkeleton } from './page/RecordingPageSkeleton';
import type { RecordingWorkspace } from './RecordingWorkspace';

type Visit =
  | { state: 'loading' }
  | { state: 'loaded'; recording: Recording; Workspace: typeof RecordingWorkspace }
  /** The reason is empty where the server gave none. */
  | { state: 'failed'; reason: string }
  /** Nothing of the meeting is on this phone, and the phone is offline. */
  | { state: 'leaving' };

/** The screen of one meeting, for whoever is signed in. */
export function RecordingPage({ recordingId }: { recordingId: string }) {
  const { user, isLoading, requireAuth } = useAuth();
  useEffect(requireAuth, [requireAuth]);
  if (isLoading || !user) return null;
  // Nothing of one meeting or user can end up in another's.
  return <Meeting key={`${user.id} ${recordingId}`} recordingId={recordingId} />;
}

function Meeting({ recordingId }: { recordingId: string }) {
  const { language } = useLanguage();
  const { visit, retry } = useVisit(recordingId);
  const projectId = visit.state === 'loaded' && visit.recording.project_id;
  useAppShellConfig({
    title: 'Meeting',
    backHref: projectId ? projectDetailHref(projectId, { tab: 'meetings' }) : '/dashboard',
    navItems: [],
  });

  switch (visit.state) {
    case 'loading':
      return (
        <RecordingPageSkeleton language={language} name={findHeldMeeting(recordingId)?.name} />
      );
    case 'loaded':
      return <visit.Workspace recordingId={recordingId} initialRecording={visit.recording} />;
    case 'failed':
      return (
        <RecordingPageFrame language={language}>
          <div className="PageMessage" role="alert">
            <p>{recordingPageTexts[language].failed}</p>
            {visit.reason && <p>{visit.reason}</p>}
            <Button onClick={retry}>{recordingPageTexts[language].retry}</Button>
          </div>
        </RecordingPageFrame>
      );
    case 'leaving':
      return null;
  }
}

/** Loads the meeting's record, once; the workspace takes it over. Its code comes meanwhile. */
function useVisit(recordingId: string) {
  const router = useRouter();
  const [visit, setVisit] = useState<Visit>({ state: 'loading' });
  const isLoading = visit.state === 'loading';

  useEffect(() => {
    if (!isLoading) return;
    const loading = new AbortController();
    const { signal } = loading;

    async function load() {
      try {
        const [{ data }, { RecordingWorkspace: Workspace }] = await Promise.all([
          apiClient.get<Recording>(`/api/v1/recordings/${encodeURIComponent(recordingId)}`, {
            signal,
          }),
          import('./RecordingWorkspace'),
        ]);
        if (!signal.aborted) setVisit({ state: 'loaded', recording: data, Workspace });
      } catch (error) {
        if (signal.aborted) return;
        if (error instanceof OfflineRequestBlocked && error.reason === 'offline_cache_miss') {
          setVisit({ state: 'leaving' });
          router.back('/history');
        } else setVisit({ state: 'failed', reason: detailText(error, '') });
      }
    }
    void load();
    return () => loading.abort();
  }, [recordingId, isLoading, router]);

  return { visit, retry: () => setVisit({ state: 'loading' }) };
}
