import type { ComponentType } from 'react';
import { matchPath } from 'react-router';
import { readAccessToken } from '../foundation/api/storedSession';
import { preloadable } from '../foundation/widgets/preloadable';
import type { FixedRoute } from './fixedRoutes';

type PageModule = {
  default: ComponentType;
  /** Gets what the page shows first, where somebody's visit begins with it. */
  prepare?: () => Promise<unknown>;
};
type Load = () => Promise<PageModule>;

const home: Load = () => import('./HomePage');
const master: Load = () => import('./MasterPage');
const sharedMeeting: Load = () => import('./SharedMeetingPage');

/** The page of each route; a fixed route that is missing here does not compile. */
const pages = {
  '/': home,
  '/dashboard': home,
  '/categories': home,
  '/projects': home,
  '/projects/detail': () => import('./ProjectPage'),
  '/recordings/detail': () => import('./RecordingPage'),
  '/recordings/share/detail': sharedMeeting,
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
  '/recordings/share/:token': sharedMeeting,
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

const firstLoad = loads.find(([path]) => matchPath(path, window.location.pathname))?.[1];

/**
 * The first page's code, which travels together with the app's own. Should it fail, the page asks for
 * it again and tells the user.
 */
export const firstPage: Promise<unknown> = firstLoad
  ? pageOf(firstLoad)
      .preload()
      .catch(() => undefined)
  : Promise.resolve();

async function prepareFirstPage() {
  await firstPage;
  const page = await firstLoad?.();
  if (readAccessToken()) await page?.prepare?.();
}

/** What the first page shows at once. The page asks for what has failed to come. */
export const firstContent: Promise<unknown> = prepareFirstPage().catch(() => undefined);
