import type { RecordingWorkspace as Workspace } from './RecordingWorkspace';

let held: typeof Workspace | undefined;

/** Loads the screen of a meeting, with the layout that this window needs. */
export async function loadRecordingWorkspace() {
  const { RecordingWorkspace, loadMeetingLayout } = await import('./RecordingWorkspace');
  await loadMeetingLayout();
  held = RecordingWorkspace;
  return RecordingWorkspace;
}

/** The screen once it is loaded: waiting for the loader again would show nothing for a moment. */
loadRecordingWorkspace.held = () => held;
