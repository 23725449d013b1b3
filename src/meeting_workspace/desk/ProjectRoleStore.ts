import type { ProjectRole } from '../../foundation/records/project';
import type { Recording } from '../../foundation/records/recording';
import { getCachedProject, onCachedProject } from '../../foundation/stores/cachedProjects';
import { refreshProject } from '../../foundation/stores/projectRecords';
import { Store } from '../../foundation/stores/Store';

/** The user's role in the meeting's project; null until it is known. */
export class ProjectRoleStore extends Store<ProjectRole | null> {
  #stop: (() => void) | null = null;

  constructor() {
    super(null);
  }

  readonly follow = (recording: Recording | null): void => {
    if (!recording?.project_id || this.#stop) return;
    const projectId = recording.project_id;
    const read = () => this.set(getCachedProject(projectId)?.current_user_role ?? null);
    this.#stop = onCachedProject(projectId, read);
    read();
    // A project that was cached from a list lacks the role, so it is loaded by itself.
    if (this.getSnapshot() === null) refreshProject(projectId);
  };

  readonly dispose = (): void => this.#stop?.();
}
