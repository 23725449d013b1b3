import type { ProjectRole } from '../../foundation/records/project';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { truncateToLength } from '../../foundation/widgets/fields/textLength';

type RoleTexts = { roleOwner: string; roleAdmin: string; roleMember: string };

export function roleLabel(role: ProjectRole | null | undefined, texts: RoleTexts): string {
  if (role === 'owner') return texts.roleOwner;
  return role === 'admin' ? texts.roleAdmin : texts.roleMember;
}

/** The first two characters of a name, for an avatar without a picture. */
export const nameInitials = (name: string | null | undefined): string =>
  truncateToLength((name ?? '').trim(), '', 2, 'utf-16').toUpperCase() || 'U';

type Authored = Pick<ProjectSummary, 'generated_by_name' | 'generated_by_email' | 'generated_by'>;

export const summaryAuthorName = (summary: Authored | null | undefined): string =>
  summary?.generated_by_name || summary?.generated_by_email || summary?.generated_by || '';
