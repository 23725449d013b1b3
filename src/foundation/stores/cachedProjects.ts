import type { Project } from '../records/project';
import { KeyedStore } from './KeyedStore';
import { useStored } from './useStored';

/** The project records that screens have loaded, so that the next one shows its data at once. */
const projects = new KeyedStore<Project>();

export const hasCachedProject = (id: string): boolean => projects.get(id) !== undefined;

export const setCachedProject = (id: string, record: Project): void => projects.set(id, record);

export const getCachedProject = (id: string): Project | undefined => projects.get(id);

/** Calls `listener` whenever the record is replaced, for those who are not drawn by React. */
export const onCachedProject = (id: string, listener: () => void): (() => void) =>
  projects.subscribe(id, listener);

/** Its subprojects go with it, as on the server. */
export const removeCachedProject = (id: string): void =>
  projects.removeWhere((project, key) => key === id || project.parent_project_id === id);

export const cachedSubprojects = (id: string): Project[] =>
  projects.values().filter(({ parent_project_id: parent }) => parent === id);

/** Lays `fields` over a held record; a project that is not held stays so. */
export function patchCachedProject(id: string, fields: Partial<Project>): void {
  const record = projects.get(id);
  if (record) projects.set(id, { ...record, ...fields });
}

export const useCachedProject = (id: string): Project | null => useStored(projects, id) ?? null;
