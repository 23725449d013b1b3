/*
 * Narrows a member list by role and by text, keeping its order. Both conditions must hold, and the
 * text may occur in any of a member's searchable words.
 */
import type { UserSummary } from '../../foundation/records/account';
import type { ProjectMember, ProjectRole } from '../../foundation/records/project';
import { foldSearchText } from '../../foundation/text/foldSearchText';
import { memberRole } from './memberRoles';

export type MemberFilter = { text: string; role: ProjectRole | 'all' };

/** By name, e-mail, id and skills. */
export function filterMembers(
  members: readonly ProjectMember[],
  { text, role }: MemberFilter,
  findUser: (userId: string) => UserSummary | undefined,
): readonly ProjectMember[] {
  // Query and words are folded by the same function, otherwise they couldn't be compared.
  const wanted = foldSearchText(text.trim());
  return members.filter((member) => {
    if (role !== 'all' && memberRole(member.role) !== role) return false;
    if (!wanted) return true;
    const user = findUser(member.user_id);
    const words = [user?.name, user?.email, member.user_id, ...(member.skill_tags ?? [])];
    return foldSearchText(words.join(' ')).includes(wanted);
  });
}
