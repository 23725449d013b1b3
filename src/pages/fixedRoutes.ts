/** Every route without a value in its path. The build writes a page for each of them. */
export const fixedRoutes = [
  '/',
  '/dashboard',
  '/categories',
  '/projects',
  '/projects/detail',
  '/recordings/detail',
  '/recordings/share/detail',
  '/profile',
  '/profile/detail',
  '/history',
  '/faq',
  '/privacy',
  '/auth/login',
  '/auth/register',
  '/auth/forgot-password',
  '/auth/delete-account',
  '/extension/authorize',
  '/master',
  '/master/users',
  '/master/companies',
  '/master/projects',
  '/master/requests',
] as const;

export type FixedRoute = (typeof fixedRoutes)[number];
