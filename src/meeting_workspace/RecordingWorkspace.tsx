import type { Recording } from '../foundation/records/recording';

type RecordingWorkspaceProps = {
  recordingId: string;
  initialRecording?: Recording | null;
  /** From a page, which can be left: the meeting is to go on, with this record. */
  onResume?: (recording: Recording) => void;
};

export const RecordingWorkspace = ({ initialRecording }: RecordingWorkspaceProps) => (
  <h1 className="PageMessage">{initialRecording?.name}</h1>
);
