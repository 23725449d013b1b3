/*
 * Arranges projects into groups by category or by owner, and prepares those groups for display.
 * Category groups are built first, then narrowed and sorted by filterCategoryGroups for the
 * current search and language; owner groups are sorted as they are built. countAbove works on
 * either kind and belongs last, since its numbers hold only for the final order.
 */
import { groupBy } from '../foundation/groupBy';
import { type UiLanguage, uiLocale } from '../foundation/ui_language/uiLanguage';
import {
  normalizeProjectCategory,
  type ProjectCategory,
  workspaceCategories,
} from '../foundation/projects/projectCategories';
import type { Project } from '../foundation/records/project';
import { foldSearchText } from '../foundation/text/foldSearchText';

export type CategoryGroup = { category: ProjectCategory; projects: Project[] };

export function groupByCategory(projects: readonly Project[]): CategoryGroup[] {
  const groups = groupBy(projects, (project) =>
    normalizeProjectCategory(project.workspace_category),
  );
  // Walks the known categories and not the map, which fixes the order and leaves out categories
  // without projects.
  return workspaceCategories.flatMap((category) => {
    const group = groups.get(category);
    return group ? [{ category, projects: group }] : [];
  });
}

type CategoryLabels = Record<ProjectCategory, string>;

/** Groups whose label matches stay whole, others with the projects whose name does; "other" is last. */
export function filterCategoryGroups(
  groups: readonly CategoryGroup[],
  search: string,
  { labels, language }: { labels: CategoryLabels; language: UiLanguage },
): CategoryGroup[] {
  // An empty search is contained in every label, so all groups stay whole.
  const wanted = foldSearchText(search).trim();
  const { compare } = new Intl.Collator(uiLocale(language));
  // Sorting in place is harmless here, because map and filter have already made new arrays. The
  // first difference is 1 or -1 when just one side is "other", and 0 otherwise, which lets the
  // labels decide.
  return groups
    .map((group) =>
      foldSearchText(labels[group.category]).includes(wanted)
        ? group
        : {
            ...group,
            projects: group.projects.filter(({ name }) => foldSearchText(name).includes(wanted)),
          },
    )
    .filter(({ projects }) => projects.length > 0)
    .sort(
      (first, second) =>
        Number(first.category === 'other') - Number(second.category === 'other') ||
        compare(labels[first.category], labels[second.category]),
    );
}

export type OwnerGroup = {
  ownerId: string;
  name: string;
  avatarUrl?: string | null;
  projects: Project[];
};

export function groupByOwner(projects: readonly Project[], language: UiLanguage): OwnerGroup[] {
  // With base sensitivity, case and accents do not affect the order of names.
  const { compare } = new Intl.Collator(uiLocale(language), { sensitivity: 'base' });
  return [...groupBy(projects, (project) => project.owner_id)]
    .map(([ownerId, owned]) => {
      // Only the owner's first project is searched, so its member list decides the name and
      // picture for the whole group.
      const owner = owned[0].members?.find((member) => member.user_id === ownerId);
      return {
        ownerId,
        name: owner?.name || String(ownerId).slice(-6),
        avatarUrl: owner?.avatar_url,
        projects: owned,
      };
    })
    .sort((first, second) => compare(first.name, second.name));
}

/** Each group with the number of projects that stand above it. */
export function countAbove<Group extends { projects: readonly Project[] }>(
  groups: readonly Group[],
): (Group & { above: number })[] {
  // Groups of 3, 2 and 4 projects get 0, 3 and 5.
  let above = 0;
  return groups.map((group) => {
    // Copied before the group's own projects are added, otherwise it would count itself.
    const counted = { ...group, above };
    above += group.projects.length;
    return counted;
  });
}
