import type { RecordingWorkspace as Workspace } from './RecordingWorkspace';

let held: typeof Workspace | undefined;

/** The screen of a meeting, for whoever shows one, with all that this window needs for it. */
export async function loadRecordingWorkspace() {
  const { RecordingWorkspace, loadMeetingLayout } = await import('./RecordingWorkspace');
  await loadMeetingLayout();
  held = RecordingWorkspace;
  return RecordingWorkspace;
}

/** Once it has been loaded: whoever shows it then needn't wait for a turn. */
loadRecordingWorkspace.held = () => held;
