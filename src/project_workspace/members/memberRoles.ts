import type { ProjectRole } from '../../foundation/records/project';
import type { membersTexts } from './ProjectMembersTab.texts';

/** Whoever is neither owner nor admin is a plain member, whatever word the record has for it. */
export const memberRole = (role: string | null | undefined): ProjectRole =>
  role === 'owner' || role === 'admin' ? role : 'member';

/** What somebody of this role may do: in two words, and in a few more. */
export function accessOf(role: ProjectRole, texts: (typeof membersTexts)['en']) {
  const access = {
    owner: [texts.membersAccessOwnerTitle, texts.membersAccessOwnerDesc],
    admin: [texts.membersAccessAdminTitle, texts.membersAccessAdminDesc],
    member: [texts.membersAccessMemberTitle, texts.membersAccessMemberDesc],
  } as const;
  const [title, description] = access[role];
  return { title, description };
}
