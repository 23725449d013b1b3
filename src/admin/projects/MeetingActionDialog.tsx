import { useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import { writeOrFind } from '../../foundation/api/writeOrFind';
import type { MasterRecording } from '../../foundation/records/master';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { formatMasterDateTime } from '../format/masterFormats';
import type { BusyIds } from '../lists/useBusyIds';
import { masterPath } from '../lists/useMasterList';
import { masterErrorKeys, masterErrorText } from '../texts/masterErrors';
import { useMasterTexts } from '../texts/useMasterTexts';
import { readProjectMeetings } from './useProjectMeetings';

export type MeetingAction = 'delete' | 'restore';

type MeetingActionDialogProps = {
  meeting: MasterRecording;
  action: MeetingAction;
  during: BusyIds['during'];
  onClose: () => void;
  onFailed: (error: string) => void;
  /** The dialog closes when it has ended. */
  onDone: () => Promise<void>;
};

export function MeetingActionDialog({
  meeting,
  action,
  during,
  onClose,
  onFailed,
  onDone,
}: MeetingActionDialogProps) {
  const { language, texts } = useMasterTexts();
  const { projects: own, common } = texts;
  const [isRunning, setIsRunning] = useState(false);
  const [error, setError] = useState('');
  const isDeletion = action === 'delete';

  async function act() {
    const projectPath = `${masterPath}/projects/${encodeURIComponent(meeting.project_id)}`;
    const path = `${projectPath}/recordings/${encodeURIComponent(meeting.id)}`;
    const send = () => (isDeletion ? apiClient.delete(path) : apiClient.patch(`${path}/restore`));
    const isDone = async () => {
      const meetings = await readProjectMeetings(meeting.project_id);
      return meetings.some(({ id, deleted }) => id === meeting.id && deleted === isDeletion);
    };
    setIsRunning(true);
    setError('');
    onFailed('');
    try {
      await writeOrFind<unknown>(send, async () => (await isDone()) || undefined);
    } catch (failure) {
      const fallback = isDeletion
        ? masterErrorKeys.meetingsDelete
        : masterErrorKeys.meetingsRestore;
      const reason = detailText(failure, fallback);
      setError(reason);
      onFailed(reason);
      setIsRunning(false);
      return;
    }
    await onDone();
    onClose();
  }

  const labels = isDeletion
    ? { title: own.deleteMeeting, question: own.deleteMeetingConfirm, confirm: own.deleteMeeting }
    : { title: own.restoreMeeting, question: own.restoreMeetingConfirm, confirm: common.restore };
  const runningLabel = isDeletion ? common.deleting : common.restoring;

  return (
    <ConfirmCard
      title={labels.title}
      subject={
        <>
          <p className="ConsoleRow-title">{meeting.name}</p>
          <p className="ConsoleRow-text">
            {formatMasterDateTime(meeting.created_at, language)} · {meeting.transcript_count}{' '}
            {common.transcriptSegments}
          </p>
        </>
      }
      subjectHue={isDeletion ? 'red' : 'green'}
      error={masterErrorText(error, texts)}
      cancelLabel={common.cancel}
      confirmLabel={isRunning ? runningLabel : labels.confirm}
      variant={isDeletion ? 'stop' : 'confirm'}
      busy={isRunning}
      onCancel={onClose}
      onConfirm={() => void during(meeting.id, act)}
    >
      {labels.question}
    </ConfirmCard>
  );
}
