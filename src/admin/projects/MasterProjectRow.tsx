import { useId } from 'react';
import type { MasterProject, MasterRecording } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { ChevronDown } from '../../foundation/widgets/icons';
import { formatMasterDateTime } from '../format/masterFormats';
import { masterErrorText } from '../texts/masterErrors';
import { masterStatusLabel } from '../texts/masterStatusLabel';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterBadge } from '../widgets/MasterBadge';
import { projectTone } from './badgeTones';
import type { MeetingAction } from './MeetingActionDialog';
import { MeetingsArea } from './MeetingsArea';
import type { ProjectMeetings } from './useProjectMeetings';

type MasterProjectRowProps = {
  project: MasterProject;
  busy: boolean;
  /** Its meetings are open. */
  expanded: boolean;
  meetings: ProjectMeetings;
  isMeetingBusy: (id: string) => boolean;
  onToggleMeetings: () => void;
  onReloadMeetings: () => void;
  onDelete: () => void;
  onRestore: () => void;
  onMeetingAction: (meeting: MasterRecording, action: MeetingAction) => void;
};

export function MasterProjectRow({
  project,
  busy,
  expanded,
  meetings,
  isMeetingBusy,
  onToggleMeetings,
  onReloadMeetings,
  onDelete,
  onRestore,
  onMeetingAction,
}: MasterProjectRowProps) {
  const { language, texts } = useMasterTexts();
  const { projects: own, common, statuses } = texts;
  const areaId = useId();
  return (
    <li aria-label={project.name}>
      <div className="ConsoleRow ProjectRow">
        <div className="ConsoleRow-lines">
          <p className="ConsoleRow-title Truncate">{project.name}</p>
          <p className="ConsoleRow-text Truncate">{project.description || common.noDescription}</p>
        </div>
        <div className="ConsoleRow-lines">
          <p className="Truncate">{project.owner_name || own.noOwner}</p>
          <p className="ConsoleRow-text Truncate">{project.owner_email || project.owner_id}</p>
        </div>
        <div className="ConsoleRow-pills">
          <MasterBadge tone={projectTone(project)}>
            {project.deleted ? statuses.deleted : masterStatusLabel(project.status, statuses)}
          </MasterBadge>
          <span className="ConsoleRow-text">
            {project.members_count} {common.members}
          </span>
        </div>
        <time className="ConsoleRow-time">
          {formatMasterDateTime(project.created_at, language)}
        </time>
        <div className="ConsoleRow-actions">
          <Button
            size="small"
            className="ProjectRow-meetings"
            title={own.showMeetings}
            aria-description={project.name}
            aria-expanded={expanded}
            aria-controls={expanded ? areaId : undefined}
            onClick={onToggleMeetings}
          >
            {own.meetings}
            {meetings.items && <span>{` (${meetings.items.length})`}</span>}
            <ChevronDown size={16} aria-hidden />
          </Button>
          {project.deleted ? (
            <Button
              size="small"
              title={own.restoreProject}
              aria-description={project.name}
              disabled={busy}
              onClick={onRestore}
            >
              {common.restore}
            </Button>
          ) : (
            <Button
              size="small"
              variant="danger"
              title={own.deleteProject}
              aria-description={project.name}
              disabled={busy}
              onClick={onDelete}
            >
              {common.delete}
            </Button>
          )}
        </div>
      </div>
      {expanded && (
        <MeetingsArea
          id={areaId}
          meetings={meetings}
          error={masterErrorText(meetings.error, texts)}
          isMeetingBusy={isMeetingBusy}
          onReload={onReloadMeetings}
          onAction={onMeetingAction}
        />
      )}
    </li>
  );
}
