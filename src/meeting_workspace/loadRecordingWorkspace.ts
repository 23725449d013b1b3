/** The screen of a meeting, for whoever shows one. */
export async function loadRecordingWorkspace() {
  const { RecordingWorkspace } = await import('./RecordingWorkspace');
  return RecordingWorkspace;
}
