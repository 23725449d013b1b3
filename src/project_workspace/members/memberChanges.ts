import type { ProjectMember, ProjectRole } from '../../foundation/records/project';

/**
 * One change to a project's members. It is applied to the list as it is on the server when its turn
 * comes, so it must leave alone whatever it isn't about.
 */
export type MemberChange = (members: readonly ProjectMember[]) => ProjectMember[];

const change =
  (userId: string, fieldsOf: (member: ProjectMember) => Partial<ProjectMember>): MemberChange =>
  (members) =>
    members.map((member) =>
      member.user_id === userId ? { ...member, ...fieldsOf(member) } : member,
    );

export const withMember =
  (userId: string, role: ProjectRole): MemberChange =>
  (members) => {
    // A colleague may have been faster.
    if (members.some(({ user_id }) => user_id === userId)) return [...members];
    const added_at = new Date().toISOString();
    return [...members, { user_id: userId, role, skill_tags: [], added_at }];
  };

export const withoutMember =
  (userId: string): MemberChange =>
  (members) =>
    members.filter(({ user_id }) => user_id !== userId);

export const withRole = (userId: string, role: ProjectRole) => change(userId, () => ({ role }));

export const withSkills = (userId: string, skills: readonly string[]) =>
  change(userId, ({ skill_tags = [] }) => ({
    skill_tags: uniqueSkills([...skill_tags, ...skills]),
  }));

export const withoutSkill = (userId: string, skill: string) =>
  change(userId, ({ skill_tags = [] }) => ({
    skill_tags: uniqueSkills(skill_tags.filter((other) => other !== skill)),
  }));

const isSameSkill = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

export const hasSkill = (skills: readonly string[], skill: string): boolean =>
  skills.some((other) => isSameSkill(other, skill));

/** Of skills that differ in their case alone the first stays, as it was written. */
const uniqueSkills = (skills: readonly string[]): string[] =>
  skills
    .map((skill) => skill.trim())
    .filter(
      (skill, index, all) => skill && all.findIndex((other) => isSameSkill(other, skill)) === index,
    );

/** Commas as they are typed in English, Vietnamese and Japanese. */
const separators = /[\s,，、]+/;

/** What was typed or pasted, skill by skill. */
export const splitSkills = (text: string): string[] => text.split(separators).filter(Boolean);

export const hasSeveralSkills = (text: string): boolean => separators.test(text.trim());
