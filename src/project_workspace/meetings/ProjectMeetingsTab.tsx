/*
 * Gathers what `MobileProjectMeetings` shows and wires up its presses. `useLoadedMeetings` sees to
 * it that the project's meetings are loaded and tells whether that is under way or has failed. The
 * meetings then pass through `findMeetings` with the search text and through `meetingEntries` to
 * become rows. The search text is kept outside the component by project id, so it outlasts the tab
 * being left.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { liveProjectId, useActiveMeeting } from '../../foundation/meeting/activeMeeting';
import { recordingDetailHref } from '../../foundation/navigation/routes';
import { useRouter } from '../../foundation/navigation/useRouter';
import {
  normalizeProjectStatus,
  projectStatusLabel,
} from '../../foundation/projects/projectStatuses';
import { KeyedStore } from '../../foundation/stores/KeyedStore';
import { hasProjectMeetings, useProjectMeetings } from '../../foundation/stores/projectMeetings';
import { useStored } from '../../foundation/stores/useStored';
import { MobileProjectMeetings } from '../../meeting_capture/MobileProjectMeetings';
import {
  loadProjectMeetings,
  refreshMeetingStatuses,
} from '../../meeting_capture/projectMeetingsList';
import { useMeetingCreation } from '../../meeting_capture/useMeetingCreation';
import { useOfflineMeetings } from '../../meeting_capture/useOfflineMeetings';
import { documentsPath } from '../documents/documentsList';
import { workspaceStateTexts } from '../page/ProjectWorkspaceStates.texts';
import { useWorkspace } from '../page/workspaceContext';
import { findMeetings, meetingEntries } from './meetingEntries';
import { meetingsTexts } from './ProjectMeetingsTab.texts';
import { useToday } from '../../foundation/format/useToday';

/** What was last sought among each project's meetings, as long as the app runs. */
const meetingSearchMemory = new KeyedStore<string>();

/**
 * Limits the faces only: of 6 members the view gets 4, while `totalMembers` still says 6.
 */
const mostMembers = 4;

export function ProjectMeetingsTab() {
  const { project, members, people, language, openMemberProfile } = useWorkspace();
  const { meetings, isLoading, hasFailed, retry } = useLoadedMeetings(project.id);
  const search = useStored(meetingSearchMemory, project.id) ?? '';
  const today = useToday();
  // `today` is an input so that a change of day moves the rows to other day labels even when the
  // meetings stay the same.
  const entries = useMemo(
    () => meetingEntries(findMeetings(meetings, search), { language, today }),
    [meetings, search, language, today],
  );
  const router = useRouter();
  const openMeeting = useCallback((id: string) => router.push(recordingDetailHref(id)), [router]);

  // Compared in two ways below: equal to this project's id, the meeting runs here; anything but
  // null, another project's id included, means the microphone is taken.
  const liveIn = useActiveMeeting(({ activeMeeting }) => liveProjectId(activeMeeting));
  const openMeetingWorkspace = useActiveMeeting((meeting) => meeting.openMeetingWorkspace);
  const creation = useMeetingCreation({
    project,
    language,
    documentsPath: documentsPath(project.id),
    openMeetingWorkspace,
    openMeeting,
  });

  const offline = useOfflineMeetings({ project, language });

  return (
    <>
      <MobileProjectMeetings
        language={language}
        projectName={project.name}
        projectStatus={normalizeProjectStatus(project.status)}
        projectStatusLabel={projectStatusLabel(project.status || 'planning', language)}
        members={members.slice(0, mostMembers).map(({ user_id: id }) => {
          const person = people.find(id);
          const substitute = people.isResolving ? '' : id.slice(-2).toUpperCase();
          return { id, name: person?.name || substitute, avatarUrl: person?.avatar_url };
        })}
        totalMembers={members.length}
        meetings={entries}
        loading={isLoading}
        failure={
          hasFailed
            ? {
                error: meetingsTexts[language].loadError,
                retry: { label: workspaceStateTexts[language].retry, onClick: retry },
              }
            : null
        }
        search={search}
        onSearchChange={(text) => meetingSearchMemory.set(project.id, text)}
        onOpenMeeting={openMeeting}
        onOpenMember={openMemberProfile}
        errorMessage={creation.createError}
        onErrorDismiss={creation.forgetCreateError}
        hasActiveMeeting={liveIn === project.id}
        isMicrophoneTaken={liveIn !== null}
        offline={offline}
        onCreateFromFile={creation.openUploadAudioDialog}
        onStartMeeting={creation.openStartMeetingDialog}
      />
      {creation.dialogs}
    </>
  );
}

/** Reads the project's meetings once; later showings only ask how they stand. */
function useLoadedMeetings(projectId: string) {
  const meetings = useProjectMeetings(projectId);
  // Starts at 1 and `failedAttempt` at 0, so the first render counts as loading, not as failed.
  const [attempt, setAttempt] = useState(1);
  // The number of the attempt that failed, not a flag. After attempt 1 fails both are 1; a retry
  // makes `attempt` 2, they differ, and the state is loading again without any reset.
  const [failedAttempt, setFailedAttempt] = useState(0);

  useEffect(() => {
    // The failure is noted under the number its load began with, so a late failure of attempt 1
    // does not mark attempt 2 as failed. Raising `attempt` is also what runs this effect again.
    if (hasProjectMeetings(projectId)) void refreshMeetingStatuses(projectId);
    else loadProjectMeetings(projectId).catch(() => setFailedAttempt(attempt));
  }, [projectId, attempt]);

  const isMissing = !hasProjectMeetings(projectId);
  // Counts only while the meetings are missing: once the store has them, however they came, the
  // error is gone.
  const hasFailed = isMissing && failedAttempt === attempt;
  return {
    meetings,
    isLoading: isMissing && !hasFailed,
    hasFailed,
    retry: () => setAttempt(attempt + 1),
  };
}
