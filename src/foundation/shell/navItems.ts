import type { UiLanguage } from '../ui_language/uiLanguage';
import {
  Briefcase,
  CircleQuestionMark,
  CircleUserRound,
  FolderOpen,
  History,
  type Icon,
  LayoutDashboard,
} from '../widgets/icons';
import { navItemTexts } from './navItems.texts';

export type NavItem = {
  label: string;
  /** An in-app route, with or without a query. */
  href: string;
  icon: Icon;
  /** Current only on its own path and without a query. */
  exact?: boolean;
  /** Further paths on which the item is the current one. */
  alsoActiveFor?: readonly string[];
};

/** What a page asks of the frame around it; what it leaves out takes its default. */
export type AppShellConfig = {
  title?: string;
  subtitle?: string;
  /** Target of the header's back link, and of a back press without a page before this one. */
  backHref?: string;
  /** Items of the left rail and of the bottom tab bar; without any, neither is shown. */
  navItems?: readonly NavItem[];
  /** Whether the rail ends with profile, help and sign-out. */
  showBottomItems?: boolean;
};

/** The rail of the projects list. */
export function primaryNavItems(language: UiLanguage): NavItem[] {
  const texts = navItemTexts[language];
  return [
    { href: '/dashboard', label: texts.dashboard, icon: LayoutDashboard },
    { href: '/projects', label: texts.allProjects, icon: FolderOpen },
    { href: '/history', label: texts.history, icon: History },
  ];
}

/** The lower block of the rail, and links of the account drawer. */
export function secondaryNavItems(language: UiLanguage): NavItem[] {
  const texts = navItemTexts[language];
  return [
    { href: '/profile', label: texts.profile, icon: CircleUserRound },
    { href: '/faq', label: texts.help, icon: CircleQuestionMark },
  ];
}

/** The tabs of the phone-styled home screens. */
export function mobileTabItems(language: UiLanguage): NavItem[] {
  const texts = navItemTexts[language];
  return [
    { href: '/dashboard', label: texts.projects, icon: Briefcase, exact: true },
    { href: '/categories', label: texts.categories, icon: FolderOpen, exact: true },
    {
      href: '/profile',
      label: texts.profile,
      icon: CircleUserRound,
      exact: true,
      alsoActiveFor: ['/history'],
    },
  ];
}

/** What the phone-styled home screens ask of the frame. */
export const mobileShell = (language: UiLanguage): AppShellConfig => ({
  title: 'Velmio',
  navItems: mobileTabItems(language),
  showBottomItems: false,
});

/** Whether `item` is where the user is; `query` is empty or begins with "?". */
export function isNavItemActive(path: string, query: string, item: NavItem): boolean {
  if (item.alsoActiveFor?.includes(path)) return true;
  if (item.href.includes('?')) return path + query === item.href;

  const isOwnPath = path === item.href || (item.href === '/dashboard' && path === '/');
  if (item.exact) return isOwnPath && query === '';
  return isOwnPath || (item.href !== '/dashboard' && path.startsWith(`${item.href}/`));
}
