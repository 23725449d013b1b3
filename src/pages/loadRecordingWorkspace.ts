/** The screen of a meeting, for the host of the live one. */
export const loadRecordingWorkspace = async () =>
  (await import('../meeting_workspace/RecordingWorkspace')).RecordingWorkspace;
