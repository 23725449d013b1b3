import { apiClient } from '../api/apiClient';
import { dashboardPath, projectPath } from '../api/paths';
import { isSavedCopy, offline } from '../api/offlineGate';
import { clearProjectsCache } from '../api/projectsListCache';
import { RequestCancelled } from '../api/failures';
import { sessionChanges } from '../api/storedSession';
import type { RequestOptions } from '../api/transport';
import { writeOrFind } from '../api/writeOrFind';
import { holdsFields } from '../records/holdsFields';
import type { Project, ProjectMember } from '../records/project';
import { readRows } from '../records/readRows';
import { queryClient } from '../lists/queryClient';
import { reloadServerLists } from '../lists/serverLists';
import {
  cachedSubprojects,
  getCachedProject,
  patchCachedProject,
  removeCachedProject,
  setCachedProject,
} from './cachedProjects';
import { keepEqual } from './keepEqual';
import { forgetDrafts } from './DraftStore';
import { removeProjectMeetings } from './projectMeetings';

/** Counts a project's reads and writes, so that no answer replaces what is newer than itself. */
type Turns = { next: number; applied: number; queue: Promise<unknown> };

const turnsByProject = new Map<string, Turns>();

function turnsOf(projectId: string): Turns {
  const turns = turnsByProject.get(projectId) ?? { next: 1, applied: 0, queue: Promise.resolve() };
  turnsByProject.set(projectId, turns);
  return turns;
}

const isKnown = ({ user_id }: ProjectMember) => typeof user_id === 'string';

const withSkills = (member: ProjectMember): ProjectMember => ({
  ...member,
  skill_tags: Array.isArray(member.skill_tags) ? member.skill_tags.filter(Boolean) : [],
});

/** Reads a project and stores it for every screen that shows it. */
export async function loadProject(
  projectId: string,
  options: RequestOptions = {},
): Promise<Project> {
  const turns = turnsOf(projectId);
  const turn = turns.next++;
  const answer = await apiClient.get<Project>(projectPath(projectId), options);
  // What a phone has saved may lack the latest changes; it only adds what is not held at all.
  const held = isSavedCopy(answer) ? getCachedProject(projectId) : undefined;
  const data = { ...answer.data, ...held };
  const project = {
    ...data,
    // No tab is worth losing over a field that a record lacks.
    name: data.name ?? '',
    owner_id: data.owner_id ?? '',
    members: readRows(data.members).filter(isKnown).map(withSkills),
    client_contacts: readRows(data.client_contacts),
  };
  if (turn > turns.applied) {
    turns.applied = turn;
    const before = getCachedProject(projectId);
    // Projects are read anew at every turn: where nothing changed, nothing is to be drawn again.
    setCachedProject(projectId, before ? keepEqual(before, project) : project);
  }
  return project;
}

/** As a save sends them: when somebody joined is the server's to know. */
const sentMember = ({ user_id, role, skill_tags = [] }: ProjectMember) => ({
  user_id,
  role,
  skill_tags,
});

/** The server writes the moment of a deadline in its own way; its day is what counts. */
const withDay = ({ deadline_at: day, ...fields }: Partial<Project>) => ({
  ...fields,
  deadline_at: day && day.slice(0, 10),
});

/**
 * Changes a project as it is on the server now, not as it was when the page was opened: others work
 * on it, too. One change at a time; each starts from what the one before left. `change` gives the
 * fields to save. Fails only when they were not saved.
 */
export function changeProject(
  projectId: string,
  change: (current: Project) => Partial<Project>,
): Promise<void> {
  const turns = turnsOf(projectId);
  const askedIn = sessionChanges();
  const save = async () => {
    // Whoever has signed in while it waited for its turn has not asked for it.
    if (sessionChanges() !== askedIn) throw new RequestCancelled('Its session has ended.');
    const read = () => loadProject(projectId, { fresh: true });
    const wanted = change(await read());
    const { members } = wanted;
    const body = members ? { ...wanted, members: members.map(sentMember) } : wanted;
    const changed = await writeOrFind(
      async () => {
        await apiClient.patch(projectPath(projectId), body);
        return wanted;
      },
      async () => {
        // It has arrived if it leaves nothing to change, whatever others have done since.
        const current = await read();
        const left = change(current);
        return holdsFields(withDay(current), withDay(left)) ? left : undefined;
      },
    );
    // Whatever was read before this moment may lack the change.
    turns.applied = turns.next++;
    patchCachedProject(projectId, changed);
    void offline.amend<Project>({ path: projectPath(projectId) }, (project) => ({
      ...project,
      ...changed,
    }));
    void offline.amend<Project[]>({ path: dashboardPath }, (projects) =>
      projects.map((project) => (project.id === projectId ? { ...project, ...changed } : project)),
    );
    refreshProject(projectId);
  };
  const saved = turns.queue.then(save, save);
  turns.queue = saved.catch(() => undefined);
  return saved;
}

/** Reads a project anew behind the scenes; what is shown stays when that fails. */
export function refreshProject(projectId: string): void {
  loadProject(projectId, { background: true }).catch(() => undefined);
}

/** Drops all that is held of a project: going back must not show it as it was. */
export function forgetProject(projectId: string): void {
  const turns = turnsOf(projectId);
  // A read that is still under way would bring it back.
  turns.applied = turns.next++;
  removeCachedProject(projectId);
  removeProjectMeetings(projectId);
  void offline.amend<Project[]>({ path: dashboardPath }, (projects) =>
    projects.filter(({ id, parent_project_id: parent }) => ![id, parent].includes(projectId)),
  );
  queryClient.removeQueries({
    predicate: ({ queryKey: [path] }) => String(path).startsWith(`${projectPath(projectId)}/`),
  });
  // The home's list and its parent's may still have it.
  clearProjectsCache();
  reloadServerLists('/api/v1/projects');
}

/** The same for a project that is deleted, or closed to the user, and what was being written in it. */
export function forgetLostProject(projectId: string): void {
  for (const { id } of cachedSubprojects(projectId)) forgetDrafts(id);
  forgetDrafts(projectId);
  forgetProject(projectId);
}
