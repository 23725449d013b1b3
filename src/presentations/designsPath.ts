import { projectPath } from '../foundation/api/paths';
/** The designs of a project, as the server lists them. */
export const designsPath = (projectId: string) => `${projectPath(projectId)}/designs`;
