import type { ProjectCategory } from '../../src/foundation/projects/projectCategories.ts';
import type { ProjectStatus } from '../../src/foundation/projects/projectStatuses.ts';

export type ProjectSeed = {
  id: string;
  name: string;
  description?: string;
  category: ProjectCategory;
  status: ProjectStatus;
  /** Person ids with a blank between them: first the owner, then an admin, then members. */
  people: string;
  meetings: number;
  /** Days since the last change; the list begins with the latest. */
  day: number;
  dueIn?: number;
  /** Names of its subprojects. */
  parts?: string[];
  isLive?: boolean;
};
