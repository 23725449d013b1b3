/** The designs of a project, as the server lists them. */
export const designsPath = (projectId: string) => `/api/v1/projects/${projectId}/designs`;
