import type { ComponentType } from 'react';
import { matchPath } from 'react-router';
import { readAccessToken } from '../foundation/api/storedSession';
import { readEarly } from '../foundation/lists/earlyRead';
import { preloadable } from '../foundation/widgets/preloadable';
import { dashboardPath } from '../foundation/api/paths';
import type { FixedRoute } from './fixedRoutes';

type Load = () => Promise<{ default: ComponentType }>;

const home: Load = () => import('./HomePage');
const master: Load = () => import('./MasterPage');

/** The page of each route; a fixed route that is missing here does not compile. */
const pages = {
  '/': home,
  '/dashboard': home,
  '/categories': home,
  '/projects': home,
  '/projects/detail': () => import('./ProjectPage'),
  '/recordings/detail': () => import('./RecordingPage'),
  '/recordings/share/detail': () => import('./SharedMeetingPage'),
  '/profile': () => import('./ProfilePage'),
  '/profile/detail': () => import('./ProfileDetailPage'),
  '/history': () => import('./HistoryPage'),
  '/faq': () => import('./HelpPage'),
  '/privacy': () => import('./PrivacyPage'),
  '/auth/login': () => import('./LoginPage'),
  '/auth/register': () => import('./RegisterPage'),
  '/auth/forgot-password': () => import('./ForgotPasswordPage'),
  '/auth/delete-account': () => import('./DeleteAccountPage'),
  '/extension/authorize': () => import('./ExtensionAuthorizePage'),
  '/master': master,
  '/master/users': master,
  '/master/companies': master,
  '/master/projects': master,
  '/master/requests': master,
} satisfies Record<FixedRoute, Load>;

/** Routes with a value in their path, and what is left over. */
const openPages: Record<string, Load> = {
  '/recordings/share/:token': () => import('./SharedMeetingLink'),
  '/presentations/share/:token': () => import('./SharedDeckPage'),
  '*': () => import('./NotFoundPage'),
};

const loads = Object.entries<Load>({ ...pages, ...openPages });

type Page = ReturnType<typeof preloadable<object>>;

const loadedPages = new Map<Load, Page>();

// Routes that share a page share its component, so that moving between them keeps it mounted.
function pageOf(load: Load): Page {
  const Page = loadedPages.get(load) ?? preloadable(async () => (await load()).default);
  loadedPages.set(load, Page);
  return Page;
}

export const routes = loads.map(([path, load]) => ({ path, Page: pageOf(load) }));

const firstRoute = routes.find(({ path }) => matchPath(path, window.location.pathname));

// The longest wait of the projects home: its list is asked for while its code is on the way.
if (firstRoute?.Page === pageOf(home) && readAccessToken()) readEarly(dashboardPath);

/**
 * The first page's code, which travels together with the app's own. Should it fail, the page asks for
 * it again and tells the user.
 */
export const firstPage: Promise<unknown> =
  firstRoute?.Page.preload().catch(() => undefined) ?? Promise.resolve();
