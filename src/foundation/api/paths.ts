/** Where the server keeps things, by ids that may come from a link that somebody wrote. */
export const projectPath = (id: string) => `/api/v1/projects/${encodeURIComponent(id)}`;
/** The versions of a project's plan. */
export const schedulesPath = (projectId: string) => `${projectPath(projectId)}/schedules`;
/** The projects of the home. */
export const dashboardPath = '/api/v1/projects/dashboard';
/** The user's own meeting that has yet to end, or null. */
export const unfinishedMeetingPath = '/api/v1/recordings/active/current';
export const meetingPath = (id: string) => `/api/v1/recordings/${encodeURIComponent(id)}`;
/** What the link with this token opens to guests. */
export const sharedMeetingPath = (token: string) =>
  `/api/v1/recordings/share/${encodeURIComponent(token)}`;
export const projectMeetingsPath = (projectId: string) =>
  `/api/v1/recordings/project/${encodeURIComponent(projectId)}`;

/** What an address names, for reads that begin before its page has vouched for it. */
export function plainId(query: URLSearchParams, name = 'id'): string | null {
  const id = query.get(name) ?? '';
  return /^[\w-]+$/.test(id) ? id : null;
}
