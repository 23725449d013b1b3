import { randomUUID } from 'node:crypto';
import type { ActivityDetails, ActivityKey } from '../../src/foundation/records/activity.ts';
import { notify } from '../notifications.ts';
import type { ProjectNotifyKey } from '../../src/project_workspace/settings/notifications/notifyKeys.ts';
import type { Person, StoredProject } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import { without } from '../without.ts';
import type { World } from '../world.ts';

/** Something that a member did in a project. */
export type Deed = {
  actor: Person;
  key: ActivityKey;
  /** The project's switch for news of this kind. */
  about: ProjectNotifyKey;
  entity_type: string;
  entity_id: string;
  data?: ActivityDetails;
};

/** Writes the deed into the project's history, and tells the other members. */
export function report(world: World, project: StoredProject, deed: Deed) {
  writeHistory(project, deed);
  tellMembers(world, project, deed);
}

export function writeHistory(project: StoredProject, deed: Deed) {
  const { actor, key, data } = deed;
  project.history.unshift({
    ...without(deed, 'actor', 'about'),
    id: randomUUID(),
    type: key,
    project_id: project.id,
    project_name: project.name,
    actor_id: actor.id,
    actor_name: actor.name,
    created_at: serverTime(),
    data: { project_name: project.name, actor_name: actor.name, ...data },
  });
}

/** Tells those members who want to hear of it; all of them, unless some are named. */
export function tellMembers(
  world: World,
  project: StoredProject,
  { actor, key, about, data, ...entity }: Deed,
  recipientIds = project.members.map(({ user_id }) => user_id),
) {
  const isOff = project.notify_config?.some(
    (entry) => entry.key === about && entry.value === false,
  );
  if (isOff) return;
  const listening = recipientIds.filter((id) => {
    const mutes = project.mutes[id];
    return !(about === 'meeting'
      ? mutes?.meetings_muted
      : about === 'schedule' && mutes?.schedule_muted);
  });
  notify(world, listening, {
    ...entity,
    type: key,
    actor_id: actor.id,
    project_id: project.id,
    data: { project_name: project.name, ...data },
  });
}
