/** The screen of a meeting, for whoever shows one, with all that this window needs for it. */
export async function loadRecordingWorkspace() {
  const { RecordingWorkspace, loadMeetingLayout } = await import('./RecordingWorkspace');
  await loadMeetingLayout();
  return RecordingWorkspace;
}
