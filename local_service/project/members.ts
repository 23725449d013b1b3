/*
 * Replaces a project's member list as a whole and works out from the old and new lists who came,
 * went or changed. Each kind of change is written into the history and told to the members it
 * concerns. The new list is in place before any news goes out, which decides who the default
 * recipients are.
 */
import type { ProjectMember } from '../../src/foundation/records/project.ts';
import type { Person, StoredProject } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import type { World } from '../world.ts';
import { type Deed, tellMembers, writeHistory } from './activity.ts';

export type MemberWish = Required<Pick<ProjectMember, 'user_id' | 'role' | 'skill_tags'>>;

/** Puts the list in place of the one that stands, and tells what changed. */
export function replaceMembers(
  world: World,
  project: StoredProject,
  actor: Person,
  wishes: MemberWish[],
) {
  // The old list is kept for the comparison and for the dates: those who stay keep their added_at,
  // and newcomers get the current time.
  const before = project.members;
  project.members = wishes.map((wish) => ({
    ...wish,
    added_at: findMember(before, wish)?.added_at ?? serverTime(),
  }));
  project.updated_at = serverTime();

  const { added, removed, changed } = compareMembers(before, wishes);
  const nameOf = ({ user_id }: ProjectMember) =>
    world.people.find(({ id }) => id === user_id)?.name ?? '';
  // What all the deeds below share; each adds its own key. With satisfies, "member" keeps its
  // literal type, which Deed asks for.
  const deed = {
    actor,
    about: 'member',
    entity_type: 'project',
    entity_id: project.id,
  } satisfies Partial<Deed>;

  if (added.length > 0) {
    const members = added.map((member) => ({ name: nameOf(member), role: member.role }));
    const newIds = added.map(({ user_id }) => user_id);
    const otherIds = before.map(({ user_id }) => user_id);
    writeHistory(project, { ...deed, key: 'project_member_added', data: { members } });
    // Newcomers get a message of their own. The team's news names its recipients from the old
    // list, since the default would include the newcomers.
    tellMembers(world, project, { ...deed, key: 'project_member_added_self' }, newIds);
    const news: Deed = { ...deed, key: 'project_member_added_team', data: { members } };
    tellMembers(world, project, news, otherIds);
  }
  if (removed.length > 0) {
    const members = removed.map((member) => ({ name: nameOf(member), role: member.role }));
    const farewell: Deed = { ...deed, key: 'project_member_removed', data: { members } };
    writeHistory(project, farewell);
    // The default recipients come from the new list, so those removed are not among them.
    tellMembers(world, project, farewell);
  }
  for (const [old, member] of changed) {
    const change = {
      name: nameOf(member),
      old_role: old.role,
      new_role: member.role,
      old_skill_tags: old.skill_tags ?? [],
      new_skill_tags: member.skill_tags,
    };
    const update: Deed = { ...deed, key: 'project_member_updated', data: { members: [change] } };
    writeHistory(project, update);
    tellMembers(world, project, update);
  }
}

export function compareMembers(before: ProjectMember[], after: MemberWish[]) {
  return {
    added: after.filter((member) => !findMember(before, member)),
    removed: before.filter((member) => !findMember(after, member)),
    changed: after.flatMap((member) => {
      const old = findMember(before, member);
      // Joined as text, missing tags equal an empty list, but the same tags in another order count
      // as a change.
      const isSame =
        old?.role === member.role && String(old.skill_tags ?? []) === String(member.skill_tags);
      // A newcomer has no old entry and is left to added, so nobody is reported twice.
      return old && !isSame ? [[old, member] as const] : [];
    }),
  };
}

const findMember = (members: ProjectMember[], { user_id: id }: ProjectMember) =>
  members.find(({ user_id }) => user_id === id);
