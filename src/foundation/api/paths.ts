/** Where the server keeps things, by ids that may come from a link that somebody wrote. */
export const projectPath = (id: string) => `/api/v1/projects/${encodeURIComponent(id)}`;
/** The versions of a project's plan. */
export const schedulesPath = (projectId: string) => `${projectPath(projectId)}/schedules`;
/** The projects of the home. */
export const dashboardPath = '/api/v1/projects/dashboard';
export const meetingPath = (id: string) => `/api/v1/recordings/${encodeURIComponent(id)}`;
export const projectMeetingsPath = (projectId: string) =>
  `/api/v1/recordings/project/${encodeURIComponent(projectId)}`;

/** The project that an address names, for reads that begin before its page has vouched for the id. */
export function plainProjectId(query: URLSearchParams): string | null {
  const id = query.get('id') ?? '';
  return /^[\w-]+$/.test(id) ? id : null;
}
