/*
 * Matches icons and hues to status tabs, sidebar scopes, category groups and workspace cards. The
 * tables for tabs and groups are checked against their types, so a new tab or group needs a
 * picture before it compiles. Categories go through `categoryGroup`, which knows every word, if
 * only as group 6.
 */
import {
  Ban,
  BriefcaseBusiness,
  CircleCheck,
  ClipboardCheck,
  Clock,
  CodeXml,
  FlaskConical,
  Folder,
  Globe,
  type Icon,
  Layers,
  LayoutGrid,
  Lightbulb,
  Megaphone,
  Palette,
  Pause,
  Rocket,
  Search,
  Shapes,
  Target,
  User,
  Users,
  Zap,
} from '../widgets/icons';
import type { Hue } from '../widgets/hue';
import { categoryGroup, type CategoryGroup } from './projectCategories';
import type { StatusTab } from './projectStatuses';

type Picture = { Icon: Icon; hue: Hue };

export const statusTabIcons = {
  all: LayoutGrid,
  draft: Folder,
  planning: Clock,
  discovery: Search,
  in_progress: Zap,
  internal_testing: FlaskConical,
  uat: ClipboardCheck,
  paused: Pause,
  cancelled: Ban,
  completed: CircleCheck,
} satisfies Record<StatusTab, Icon>;

/**
 * Has the keys of `projectScopeFilters`, but no type ties the two together: a new scope has to be
 * added here by hand.
 */
export const scopeFilterIcons = { all: LayoutGrid, mine: User, company: Users };

const groupPictures = {
  1: { Icon: CodeXml, hue: 'blue' },
  2: { Icon: Megaphone, hue: 'emerald' },
  3: { Icon: Globe, hue: 'violet' },
  4: { Icon: Palette, hue: 'amber' },
  5: { Icon: BriefcaseBusiness, hue: 'teal' },
  6: { Icon: Shapes, hue: 'slate' },
} as const satisfies Record<CategoryGroup, Picture>;

/** The picture and tint of a project's category on the phone. */
export function categoryIconTone(value: string | null | undefined) {
  const group = categoryGroup(value);
  // "media" gives group 2 with the megaphone in emerald; null gives group 6 with the shapes in
  // slate.
  return { group, ...groupPictures[group] };
}

/** Pictures of the workspace cards, taken by the card's position in its list. */
export const projectCardPalette = [
  { Icon: Layers, hue: 'blue' },
  { Icon: Lightbulb, hue: 'orange' },
  { Icon: Target, hue: 'violet' },
  { Icon: Rocket, hue: 'teal' },
] as const satisfies readonly Picture[];
