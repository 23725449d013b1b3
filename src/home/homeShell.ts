/*
 * Picks the frame for a home mode: the "projects" mode gets a titled shell with the primary
 * navigation, the others the plain mobile shell.
 */
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { type AppShellConfig, mobileShell, primaryNavItems } from '../foundation/shell/navItems';
import type { ProjectsHomeMode } from './viewState';

/** What each mode asks of the frame. */
export function homeShell(mode: ProjectsHomeMode, language: UiLanguage): AppShellConfig {
  if (mode !== 'projects') return mobileShell(language);
  const navItems = primaryNavItems(language);
  // The title is the label of the second navigation item, so reordering those items changes it.
  return { title: navItems[1]?.label, navItems, showBottomItems: true };
}
