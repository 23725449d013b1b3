import type { MasterRecording } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { RefreshCw } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { useMasterTexts } from '../texts/useMasterTexts';
import type { MeetingAction } from './MeetingActionDialog';
import { MeetingsTable } from './MeetingsTable';
import type { ProjectMeetings } from './useProjectMeetings';

type MeetingsAreaProps = {
  id: string;
  meetings: ProjectMeetings;
  /** As it is shown. */
  error: string;
  isMeetingBusy: (id: string) => boolean;
  onReload: () => void;
  onAction: (meeting: MasterRecording, action: MeetingAction) => void;
};

/** The meetings of one project, below its row. */
export function MeetingsArea({
  id,
  meetings: { items, isLoading },
  error,
  isMeetingBusy,
  onReload,
  onAction,
}: MeetingsAreaProps) {
  const { projects: own, common } = useMasterTexts().texts;

  function content() {
    if (isLoading && !items?.length)
      return <p className="MeetingsArea-text">{own.loadingMeetings}</p>;
    if (error) return <Notice tone="error">{error}</Notice>;
    if (!items?.length) return <p className="MeetingsArea-text">{own.emptyMeetings}</p>;
    return <MeetingsTable meetings={items} isBusy={isMeetingBusy} onAction={onAction} />;
  }

  return (
    <section id={id} className="MeetingsArea" aria-label={own.projectMeetings}>
      <div className="MeetingsArea-header">
        <div>
          <h3 className="ConsoleRow-title">{own.projectMeetings}</h3>
          {/* Rows that are held stay, else the reader would lose their place in a long list. */}
          <p className="ConsoleRow-text" aria-live="polite">
            {isLoading && items?.length ? own.loadingMeetings : own.projectMeetingsDescription}
          </p>
        </div>
        <Button size="small" icon={RefreshCw} busy={isLoading} onClick={onReload}>
          {common.retry}
        </Button>
      </div>
      <div className="MasterListBody-rows" aria-busy={isLoading}>
        {content()}
      </div>
    </section>
  );
}
