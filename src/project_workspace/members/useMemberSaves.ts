import { useMemo, useState } from 'react';
import type { UserSummary } from '../../foundation/records/account';
import type { ProjectMember, ProjectRole } from '../../foundation/records/project';
import { changeProject } from '../../foundation/stores/projectRecords';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import {
  hasSkill,
  type MemberChange,
  withMember,
  withoutMember,
  withoutSkill,
  withRole,
  withSkills,
} from './memberChanges';

/** A change on its way. */
export type MemberSave = { userId: string; subject: 'membership' | 'skills'; change: MemberChange };

/** These read alike in every language. */
const fallbacks = {
  membership: 'Could not update members.',
  skills: 'Could not update member skills.',
};

/** Changes to a project's members, of which each is saved by itself and fails by itself. */
export function useMemberSaves(projectId: string) {
  const [saves, setSaves] = useState<readonly MemberSave[]>([]);
  /** Whose change failed last, and why; null again as soon as the next one begins. */
  const [failure, setFailure] = useState<{ userId: string; text: string } | null>(null);

  const actions = useMemo(() => {
    /** Tells whether it was saved. */
    async function saveProjectMembers(save: MemberSave): Promise<boolean> {
      setFailure(null);
      setSaves((others) => [...others, save]);
      try {
        await changeProject(projectId, ({ members = [] }) => ({ members: save.change(members) }));
        return true;
      } catch (error) {
        const text = apiErrorText(error, fallbacks[save.subject]);
        setFailure({ userId: save.userId, text });
        return false;
      } finally {
        setSaves((others) => others.filter((other) => other !== save));
      }
    }
    const saveMembership = (userId: string, change: MemberChange) =>
      saveProjectMembers({ userId, subject: 'membership', change });
    const saveMemberSkillTags = (userId: string, change: MemberChange) =>
      saveProjectMembers({ userId, subject: 'skills', change });

    return {
      addProjectMember: ({ id }: UserSummary, role: ProjectRole = 'member') =>
        saveMembership(id, withMember(id, role)),
      changeMemberRole: (userId: string, role: ProjectRole) =>
        saveMembership(userId, withRole(userId, role)),
      removeProjectMember: (userId: string) => saveMembership(userId, withoutMember(userId)),
      /** Tells whether the member has all of these skills now. */
      addMemberSkillTags: async (
        { user_id, skill_tags = [] }: ProjectMember,
        skills: readonly string[],
      ): Promise<boolean> =>
        skills.every((skill) => hasSkill(skill_tags, skill)) ||
        saveMemberSkillTags(user_id, withSkills(user_id, skills)),
      removeMemberSkillTag: (userId: string, skill: string) =>
        saveMemberSkillTags(userId, withoutSkill(userId, skill)),
      dismissFailure: () => setFailure(null),
    };
  }, [projectId]);

  return { saves, failure, actions };
}

/**
 * The members with all changes that are on their way. Whoever is being added or removed waits for the
 * server's yes.
 */
export const withSaves = (members: readonly ProjectMember[], saves: readonly MemberSave[]) =>
  saves.reduce((list, { change }) => {
    const next = change(list);
    return next.length === list.length ? next : list;
  }, members);

/** What of this member is being saved, if anything. */
export const savingOf = (userId: string, saves: readonly MemberSave[]) =>
  saves.find((save) => save.userId === userId)?.subject;
