import { useEffect, useState } from 'react';
import { isInMeeting, useActiveMeeting } from '../../foundation/meeting/activeMeeting';
import { useRouter } from '../../foundation/navigation/useRouter';
import { useAppShellContext } from '../../foundation/shell/appShellContext';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { usePageBack } from '../../foundation/widgets/dialogs/usePageBack';
import { offlineMeetingsTexts } from './offlineMeetings.texts';
import { OfflineRecorder } from './OfflineRecorder';
import { openRecorder, useRecorderState } from './openRecorder';

/**
 * Stands on a project's page, whatever tab is open; when the page goes, a running talk is kept. The
 * phone's way back, which is easily pressed by mistake, asks before it ends one.
 */
export function ProjectOfflineRecorder({ projectId }: { projectId: string }) {
  useEffect(() => {
    const recorder = new OfflineRecorder(projectId);
    openRecorder.set(recorder);
    return () => {
      recorder.dispose();
      if (openRecorder.getSnapshot() === recorder) openRecorder.set(null);
    };
  }, [projectId]);
  // A live meeting, which the reconnect notice can start over this page, needs the same microphone.
  const isLive = useActiveMeeting(isInMeeting);
  useEffect(() => {
    if (isLive) void openRecorder.getSnapshot()?.stopForLeaving();
  }, [isLive]);

  const state = useRecorderState();
  const isRunning = state === 'recording' || state === 'paused';
  const [isAsking, setIsAsking] = useState(false);
  // The recording can end while the question is open, and the next one must not begin with it.
  if (isAsking && !isRunning) setIsAsking(false);
  usePageBack(isRunning && (() => setIsAsking(true)));
  const { backHref = '/dashboard' } = useAppShellContext().config;
  const router = useRouter();
  const texts = offlineMeetingsTexts[useLanguage().language];
  if (!isAsking) return null;
  return (
    <ConfirmCard
      title={texts.leaveTitle}
      cancelLabel={texts.keepRecording}
      confirmLabel={texts.stopAndSave}
      onCancel={() => setIsAsking(false)}
      onConfirm={() => router.push(backHref)}
    >
      {texts.leaveText}
    </ConfirmCard>
  );
}
