import type { Project } from '../../src/foundation/records/project.ts';
import type { Person, StoredProject } from '../records.ts';
import { without } from '../without.ts';
import { isOwner, roleIn } from './access.ts';

/** A project as this person gets it. */
export const projectRecord = (project: StoredProject, me: Person): Project => ({
  ...without(
    project,
    'meetings',
    'decisions',
    'documents',
    'contributions',
    'summaries',
    'history',
    'mutes',
  ),
  current_user_role: roleIn(project, me),
  current_user_can_manage_members: isOwner(project, me),
});
