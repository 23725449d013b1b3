import { useEffect } from 'react';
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
  return null;
}
