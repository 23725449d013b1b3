import { type Deed, tellMembers } from '../project/activity.ts';
import { type Desk, isMember } from './planEnv.ts';

/** Tells those of these people who are still members what has become of a task or an issue. */
export function tellInvolved(
  { world, project, me }: Desk,
  peopleIds: string[],
  deed: Omit<Deed, 'actor' | 'about'>,
) {
  const members = [...new Set(peopleIds)].filter((id) => isMember(project, id));
  if (members.length === 0) return;
  tellMembers(world, project, { actor: me, about: 'schedule', ...deed }, members);
}
