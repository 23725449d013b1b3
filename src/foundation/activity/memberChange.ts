/*
 * Words a member's change for describeNotification and supplies the text and role helpers it
 * shares. Old and new values are normalised first, then compared, and only the templates of real
 * differences are filled and joined.
 */
import type { ActivityMember } from '../records/activity';
import { fillTemplate } from '../text/fillTemplate';
import type { ActivityTexts } from './activityTexts.en';

/** A value as trimmed text; empty when there is none. */
export const clean = (value: string | number | null | undefined): string =>
  String(value ?? '').trim();

const roleLabels = new Map([
  ['owner', 'Owner'],
  ['admin', 'Admin'],
  ['member', 'Member'],
]);

/** Roles keep their English names in every language. */
export const roleLabel = (role: string | null | undefined, { words }: ActivityTexts): string =>
  roleLabels.get(role || 'member') ?? (clean(role) || words.unknown);

/**
 * Anything but an array counts as no tags, and blank tags vanish.
 */
const cleanTags = (tags: unknown): string[] =>
  Array.isArray(tags) ? tags.map(clean).filter(Boolean) : [];

/** What changed about a member: role, skill tags, both, or an unnamed something. */
export function memberChangeSentence(
  member: ActivityMember | undefined,
  project: string,
  texts: ActivityTexts,
): string {
  const { words, memberChange } = texts;
  const oldTags = cleanTags(member?.old_skill_tags);
  const newTags = cleanTags(member?.new_skill_tags);
  const values = {
    member: clean(member?.name) || words.unknown,
    old_role: roleLabel(member?.old_role, texts),
    new_role: roleLabel(member?.new_role, texts),
    old_tags: oldTags.join(', ') || words.empty,
    new_tags: newTags.join(', ') || words.empty,
  };
  // Both sides default to member, so a missing role against member is no change. The JSON
  // comparison is sensitive to order, and each unchanged part leaves false, which the filter
  // removes.
  const changes = [
    (member?.old_role || 'member') !== (member?.new_role || 'member') && memberChange.role,
    JSON.stringify(oldTags) !== JSON.stringify(newTags) && memberChange.tags,
  ].filter((template) => template !== false);
  if (changes.length === 0) return fillTemplate(memberChange.generic, { project });
  return changes.map((template) => fillTemplate(template, values)).join(memberChange.separator);
}
