import type { Recording } from '../foundation/records/recording';

type RecordingWorkspaceProps = {
  recordingId: string;
  initialRecording?: Recording | null;
};

export const RecordingWorkspace = ({ initialRecording }: RecordingWorkspaceProps) => (
  <h1 className="PageMessage">{initialRecording?.name}</h1>
);
