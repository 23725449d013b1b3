/*
 * Describes the console's pages once and derives from that table the mode type, the mode for a
 * path and the navigation entries, so a new page needs one row there plus its label in the texts.
 */
import type { NavItem } from '../foundation/shell/navItems';
import { Building2, FolderOpen, Inbox, LayoutDashboard, Users } from '../foundation/widgets/icons';
import type { MasterTexts } from './texts/masterTexts';

/** The console's pages, in the order of its rail. */
const pages = {
  dashboard: { href: '/master', icon: LayoutDashboard },
  users: { href: '/master/users', icon: Users },
  companies: { href: '/master/companies', icon: Building2 },
  projects: { href: '/master/projects', icon: FolderOpen },
  requests: { href: '/master/requests', icon: Inbox },
};

export type MasterMode = keyof typeof pages;

const modes = Object.keys(pages) as MasterMode[];

/**
 * Only exact paths match: /master/users/7 gives dashboard.
 */
export const consoleModeAt = (path: string): MasterMode =>
  modes.find((mode) => pages[mode].href === path) ?? 'dashboard';

export const consoleNavItems = ({ navigation }: MasterTexts): NavItem[] =>
  modes.map((mode) => ({ ...pages[mode], label: navigation[mode], exact: true }));
