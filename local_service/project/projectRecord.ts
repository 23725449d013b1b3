import type { Project } from '../../src/foundation/records/project.ts';
import type { Person, ProjectHoldings, StoredProject } from '../records.ts';
import { without } from '../without.ts';
import { isOwner, roleIn } from './access.ts';

/** Each has endpoints of its own. One that is missing here does not compile. */
const holdings = Object.keys({
  meetings: true,
  decisions: true,
  documents: true,
  contributions: true,
  summaries: true,
  decks: true,
  designs: true,
  history: true,
  mutes: true,
} satisfies Record<keyof ProjectHoldings, true>) as (keyof ProjectHoldings)[];

/** A project as this person gets it. */
export const projectRecord = (project: StoredProject, me: Person): Project => ({
  ...without(project, ...holdings),
  current_user_role: roleIn(project, me),
  current_user_can_manage_members: isOwner(project, me),
});
