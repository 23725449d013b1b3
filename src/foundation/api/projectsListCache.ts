import type { Project } from '../records/project';
import { onUserChange } from '../session/userScopedState';

type CachedProjects = { userId: string; projects: Project[]; fetchedAt: number };

/** The projects lists of this run, so that going back to the home shows them at once. */
const lists = new Map<string, CachedProjects>();

const listKey = (userId: string, paramsKey: string) => `${userId}\0${paramsKey}`;

export const getCachedProjects = (userId: string, paramsKey = ''): CachedProjects | null =>
  lists.get(listKey(userId, paramsKey)) ?? null;

export function setCachedProjects(
  userId: string,
  projects: Project[],
  fetchedAt = Date.now(),
  paramsKey = '',
): void {
  lists.set(listKey(userId, paramsKey), { userId, projects, fetchedAt });
}

export const clearProjectsCache = (): void => lists.clear();

onUserChange(clearProjectsCache);

/** Whether a write to this path can change what the projects lists show. */
export const isProjectsMutationPath = (path: string): boolean =>
  /^\/api\/v1\/((projects|recordings)(\/[^/?]+)?(\?|$)|master\/projects\/)/.test(path);
