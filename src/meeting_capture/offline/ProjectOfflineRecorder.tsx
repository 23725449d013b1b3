import { useEffect } from 'react';
import { isSessionLive, useActiveMeeting } from '../../foundation/meeting/activeMeeting';
import { OfflineRecorder } from './OfflineRecorder';
import { openRecorder } from './openRecorder';

/** Stands on a project's page, whatever tab is open; when the page goes, a running talk is kept. */
export function ProjectOfflineRecorder({ projectId }: { projectId: string }): null {
  useEffect(() => {
    const recorder = new OfflineRecorder(projectId);
    openRecorder.set(recorder);
    return () => {
      recorder.dispose();
      if (openRecorder.getSnapshot() === recorder) openRecorder.set(null);
    };
  }, [projectId]);
  // One microphone can't serve both; the reconnect notice can start a meeting over this page.
  const isLive = useActiveMeeting(({ activeMeeting }) => isSessionLive(activeMeeting?.state));
  useEffect(() => {
    if (isLive) void openRecorder.getSnapshot()?.stop();
  }, [isLive]);
  return null;
}
