import { type ComponentType, lazy } from 'react';
import { matchPath } from 'react-router';
import type { FixedRoute } from './fixedRoutes';

type Load = () => Promise<{ default: ComponentType }>;

const home: Load = () => import('./HomePage');
const placeholder: Load = () => import('./PlaceholderPage');

/** The page of each route; a fixed route that is missing here does not compile. */
const pages = {
  '/': home,
  '/dashboard': home,
  '/categories': home,
  '/projects': home,
  '/projects/detail': () => import('./ProjectPage'),
  '/recordings/detail': () => import('./RecordingPage'),
  '/recordings/share/detail': placeholder,
  '/profile': placeholder,
  '/profile/detail': placeholder,
  '/history': placeholder,
  '/faq': placeholder,
  '/privacy': placeholder,
  '/auth/login': () => import('./LoginPage'),
  '/auth/register': () => import('./RegisterPage'),
  '/auth/forgot-password': () => import('./ForgotPasswordPage'),
  '/auth/delete-account': () => import('./DeleteAccountPage'),
  '/extension/authorize': placeholder,
  '/master': placeholder,
  '/master/users': placeholder,
  '/master/companies': placeholder,
  '/master/projects': placeholder,
  '/master/requests': placeholder,
} satisfies Record<FixedRoute, Load>;

/** Routes with a value in their path, and what is left over. */
const openPages: Record<string, Load> = {
  '/recordings/share/:token': () => import('./SharedMeetingLink'),
  '/presentations/share/:token': placeholder,
  '*': () => import('./NotFoundPage'),
};

const loads = Object.entries<Load>({ ...pages, ...openPages });

// The first page's code travels together with the app's own, not after it. Should it fail, the page
// asks for it again and tells the user.
loads
  .find(([path]) => matchPath(path, window.location.pathname))?.[1]()
  .catch(() => undefined);

const lazyPages = new Map<Load, ComponentType>();

// Routes that share a page share its component, so that moving between them keeps it mounted.
function lazyPage(load: Load): ComponentType {
  const Page = lazyPages.get(load) ?? lazy(load);
  lazyPages.set(load, Page);
  return Page;
}

export const routes = loads.map(([path, load]) => ({ path, Page: lazyPage(load) }));
