import { projectDetailHref } from '../../foundation/navigation/routes';
import type { NavItem } from '../../foundation/shell/navItems';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import {
  CalendarDays,
  ChartGantt,
  FileText,
  FolderTree,
  type Icon,
  Lightbulb,
  Palette,
  Presentation,
  ScrollText,
  Settings,
  Users,
} from '../../foundation/widgets/icons';
import { tabLabels } from './workspaceTabs.texts';

export type WorkspaceTab = keyof (typeof tabLabels)['en'];

const tabIcons = {
  meetings: CalendarDays,
  documents: FileText,
  subprojects: FolderTree,
  members: Users,
  contributions: Lightbulb,
  summary: ScrollText,
  schedule: ChartGantt,
  presentation: Presentation,
  studio: Palette,
  settings: Settings,
} satisfies Record<WorkspaceTab, Icon>;

/** In the order of the navigation. */
const workspaceTabs = Object.keys(tabIcons) as WorkspaceTab[]; // the keys of the table above

/** The tab that an address names; whatever is none of ours means the meetings. */
export const readTab = (value: string | null): WorkspaceTab =>
  workspaceTabs.find((tab) => tab === value) ?? 'meetings';

type TabItemsOptions = {
  /** The open one is marked whatever else the address says, as in a link to an issue. */
  openTab: WorkspaceTab;
  language: UiLanguage;
  isSubproject: boolean;
};

/** One entry a tab; a subproject has no subprojects of its own. */
export function tabItems(
  projectId: string,
  { openTab, language, isSubproject }: TabItemsOptions,
): NavItem[] {
  return workspaceTabs
    .filter((tab) => !(isSubproject && tab === 'subprojects'))
    .map((tab) => ({
      label: tabLabels[language][tab],
      href: projectDetailHref(projectId, { tab }),
      icon: tabIcons[tab],
      alsoActiveFor: tab === openTab ? ['/projects/detail'] : [],
    }));
}
