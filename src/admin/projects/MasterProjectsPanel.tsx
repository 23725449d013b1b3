import { useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import type { MasterProject, MasterRecording } from '../../foundation/records/master';
import { forgetLostProject, forgetProject } from '../../foundation/stores/projectRecords';
import { changeRecord } from '../lists/changeRecord';
import { ListSearch } from '../lists/ListSearch';
import { MasterListBody } from '../lists/MasterListBody';
import { useActionError } from '../lists/useActionError';
import { useBusyIds } from '../lists/useBusyIds';
import { masterPath, useMasterList } from '../lists/useMasterList';
import { masterErrorKeys } from '../texts/masterErrors';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterSectionCard } from '../widgets/MasterSectionCard';
import { DeleteProjectDialog } from './DeleteProjectDialog';
import { MasterProjectRow } from './MasterProjectRow';
import { type MeetingAction, MeetingActionDialog } from './MeetingActionDialog';
import { type DoneAction, MeetingActionNotice } from './MeetingActionNotice';
import { useProjectMeetings } from './useProjectMeetings';

/** Every project, deleted ones too, with its meetings: to be deleted, or brought back. */
export function MasterProjectsPanel() {
  const { texts } = useMasterTexts();
  const { projects: own, common } = texts;
  const list = useMasterList<MasterProject>('projects', { pageSize: 10 });
  const actionError = useActionError(list);
  const changes = useBusyIds();
  const meetingActions = useBusyIds();
  const meetings = useProjectMeetings();
  const [expandedId, setExpandedId] = useState<string | null>(null);
  const [deleteTarget, setDeleteTarget] = useState<MasterProject | null>(null);
  const [asked, ask] = useState<{ meeting: MasterRecording; action: MeetingAction } | null>(null);
  const [done, setDone] = useState<DoneAction | null>(null);

  function toggleProjectMeetings({ id }: MasterProject) {
    if (id !== expandedId) meetings.want(id);
    setExpandedId(id === expandedId ? null : id);
  }

  const restoreProject = ({ id, name }: MasterProject) =>
    changes.during(id, async () => {
      actionError.clear();
      try {
        const path = `${masterPath}/projects/${encodeURIComponent(id)}/restore`;
        await changeRecord<MasterProject>(
          () => apiClient.patch(path),
          'projects',
          { id, deleted: false },
          { pageSize: 10, search: name },
        );
      } catch (failure) {
        void actionError.tell(detailText(failure, masterErrorKeys.projectsRestore));
        return;
      }
      forgetProject(id);
      await list.reload();
    });

  return (
    <MasterSectionCard
      className="ProjectTable"
      title={own.title}
      description={own.description}
      action={<ListSearch placeholder={own.search} onSearch={list.applySearch} />}
    >
      <MasterListBody
        list={list}
        error={actionError.text || (list.error ? masterErrorKeys.projectsLoad : '')}
        onRetry={() => void list.reload()}
        empty={{ title: own.emptyTitle, body: own.emptyBody }}
      >
        {(rows) => (
          <>
            <div className="ConsoleRow ProjectRow ConsoleTable-head" aria-hidden>
              <span>{common.project}</span>
              <span>{common.owner}</span>
              <span>{common.status}</span>
              <span>{common.createdAt}</span>
              <span>{common.actions}</span>
            </div>
            <ul className="ConsoleRows">
              {rows.map((project) => (
                <MasterProjectRow
                  key={project.id}
                  project={project}
                  busy={changes.has(project.id)}
                  expanded={project.id === expandedId}
                  meetings={meetings.of(project.id)}
                  isMeetingBusy={meetingActions.has}
                  onToggleMeetings={() => toggleProjectMeetings(project)}
                  onReloadMeetings={() => void meetings.loadProjectMeetings(project.id)}
                  onDelete={() => setDeleteTarget(project)}
                  onRestore={() => void restoreProject(project)}
                  onMeetingAction={(meeting, action) => ask({ meeting, action })}
                />
              ))}
            </ul>
          </>
        )}
      </MasterListBody>
      {deleteTarget && (
        <DeleteProjectDialog
          project={deleteTarget}
          onClose={() => setDeleteTarget(null)}
          onDeleted={() => {
            // The administrator may be a member, and have it open behind the way back.
            forgetLostProject(deleteTarget.id);
            // Its row still says "Delete" until then.
            void changes.during(deleteTarget.id, list.reload);
          }}
        />
      )}
      {asked && (
        <MeetingActionDialog
          {...asked}
          during={meetingActions.during}
          onClose={() => ask(null)}
          onFailed={(error) => meetings.setError(asked.meeting.project_id, error)}
          onDone={async () => {
            forgetProject(asked.meeting.project_id);
            await meetings.loadProjectMeetings(asked.meeting.project_id);
            setDone({ name: asked.meeting.name, action: asked.action });
          }}
        />
      )}
      {done && <MeetingActionNotice done={done} onGone={() => setDone(null)} />}
    </MasterSectionCard>
  );
}
