import type { MasterRecording } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { DataTable } from '../../foundation/widgets/lists/DataTable';
import { GrowingList } from '../../foundation/widgets/lists/GrowingList';
import { formatDurationClock, formatMasterDateTime } from '../format/masterFormats';
import { masterStatusLabel } from '../texts/masterStatusLabel';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterBadge } from '../widgets/MasterBadge';
import { meetingTone } from './badgeTones';
import type { MeetingAction } from './MeetingActionDialog';

type MeetingsTableProps = {
  meetings: readonly MasterRecording[];
  isBusy: (id: string) => boolean;
  onAction: (meeting: MasterRecording, action: MeetingAction) => void;
};

export function MeetingsTable({ meetings, isBusy, onAction }: MeetingsTableProps) {
  const { projects: own, common } = useMasterTexts().texts;
  const columns = [
    { label: own.meeting },
    { label: common.status, width: '9rem' },
    { label: own.duration, width: '6rem' },
    { label: own.transcript, width: '11rem' },
    { label: own.creator, width: '13rem' },
    { label: common.actions, width: '8.5rem', end: true },
  ];
  return (
    <GrowingList rows={meetings} nameOf={({ name }) => name} view="all">
      {(rows) => (
        <DataTable label={own.projectMeetings} columns={columns} restWidth="10rem">
          {rows.map((meeting) => (
            <MeetingRow
              key={meeting.id}
              meeting={meeting}
              busy={isBusy(meeting.id)}
              onAction={onAction}
            />
          ))}
        </DataTable>
      )}
    </GrowingList>
  );
}

type MeetingRowProps = Pick<MeetingsTableProps, 'onAction'> & {
  meeting: MasterRecording;
  busy: boolean;
};

function MeetingRow({ meeting, busy, onAction }: MeetingRowProps) {
  const { language, texts } = useMasterTexts();
  const { common, statuses } = texts;
  const { deleted } = meeting;
  return (
    <tr>
      <td>
        <p className="ConsoleRow-title Truncate">{meeting.name}</p>
        <p className="ConsoleRow-text">{formatMasterDateTime(meeting.created_at, language)}</p>
      </td>
      <td>
        <MasterBadge tone={meetingTone(meeting)}>
          {deleted ? statuses.deleted : masterStatusLabel(meeting.status, statuses)}
        </MasterBadge>
      </td>
      <td>{formatDurationClock(meeting.duration_seconds)}</td>
      <td>
        {meeting.transcript_count} {common.transcriptSegments}
      </td>
      <td>
        <p className="Truncate">{meeting.created_by_name || common.unknown}</p>
        <p className="ConsoleRow-text Truncate">
          {meeting.created_by_email || meeting.created_by || '-'}
        </p>
      </td>
      <td data-end>
        <Button
          size="small"
          variant={deleted ? 'secondary' : 'danger'}
          aria-description={meeting.name}
          disabled={busy}
          onClick={() => onAction(meeting, deleted ? 'restore' : 'delete')}
        >
          {busy ? common.working : deleted ? common.restore : common.delete}
        </Button>
      </td>
    </tr>
  );
}
