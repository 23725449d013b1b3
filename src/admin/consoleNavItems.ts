import type { NavItem } from '../foundation/shell/navItems';
import { Building2, FolderOpen, Inbox, LayoutDashboard, Users } from '../foundation/widgets/icons';
import type { MasterTexts } from './texts/masterTexts';

export const consoleNavItems = ({ navigation }: MasterTexts): NavItem[] => [
  { href: '/master', label: navigation.dashboard, icon: LayoutDashboard, exact: true },
  { href: '/master/users', label: navigation.users, icon: Users, exact: true },
  { href: '/master/companies', label: navigation.companies, icon: Building2, exact: true },
  { href: '/master/projects', label: navigation.projects, icon: FolderOpen, exact: true },
  { href: '/master/requests', label: navigation.requests, icon: Inbox, exact: true },
];
