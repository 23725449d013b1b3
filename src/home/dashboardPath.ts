/** Of the list of every project that the user may open. */
export const dashboardPath = '/api/v1/projects/dashboard';
