/*
 * Checks the grouping of projects by category and by owner, along with the search over category
 * groups. Expected values are written as short strings of label and project names, so one
 * comparison covers both the order of the groups and their content.
 */
import { expect, it } from 'vitest';
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { categoryLabels } from '../foundation/projects/projectCategories';
import type { Project } from '../foundation/records/project';
import { filterCategoryGroups, groupByCategory, groupByOwner } from './projectGroups';

const project = (name: string, fields: Partial<Project>): Project => ({
  id: name,
  name,
  owner_id: 'someone',
  created_at: '2024-01-01T00:00:00',
  ...fields,
});

// A search of one blank trims down to nothing and keeps every group. "y te" finds "Y tế" through
// the label, while "dai" finds one project by name and drops Zoo from the same group.
it.each<[string, UiLanguage, string, string[]]>([
  [
    'all groups by label, "other" last',
    'en',
    ' ',
    ['Healthcare: Clinic', 'Media: Film', 'Other: Đại lý, Zoo'],
  ],
  ['a whole group by its label without accents', 'vi', 'y te', ['Y tế: Clinic']],
  ['single projects by name without accents', 'vi', 'dai', ['Khác: Đại lý']],
  ['nothing', 'en', 'xyz', []],
])('finds %s', (_name, language, search, expected) => {
  // An unknown category and a missing one both end up in "other", in the order given here.
  const groups = groupByCategory([
    project('Đại lý', { workspace_category: 'unheard of' }),
    project('Film', { workspace_category: 'content' }),
    project('Zoo', {}),
    project('Clinic', { workspace_category: 'Medical' }),
  ]);
  const labels = categoryLabels[language];
  const found = filterCategoryGroups(groups, search, { labels, language });
  expect(
    found.map(
      ({ category, projects }) =>
        `${labels[category]}: ${projects.map(({ name }) => name).join(', ')}`,
    ),
  ).toEqual(expected);
});

it('puts projects under their owners, and an owner without a name under the end of the id', () => {
  const member = {
    user_id: 'owner-emil',
    role: 'owner',
    name: 'Émil',
    avatar_url: '/e.png',
  } as const;
  // A and D share an owner but are not neighbours, so the grouping has to gather them. Their owner
  // is in no member list.
  const groups = groupByOwner(
    [
      project('A', { owner_id: 'unknown-000042' }),
      project('B', {
        owner_id: 'owner-zoe',
        members: [{ ...member, user_id: 'owner-zoe', name: 'zoe' }],
      }),
      project('C', { owner_id: 'owner-emil', members: [member] }),
      project('D', { owner_id: 'unknown-000042' }),
    ],
    'en',
  );
  // The name "000042" is the last six characters of the id. Plain comparison of character codes
  // would put "zoe" before "Émil".
  expect(groups.map(({ name, projects }) => [name, ...projects.map(({ id }) => id)])).toEqual([
    ['000042', 'A', 'D'],
    ['Émil', 'C'],
    ['zoe', 'B'],
  ]);
  expect(groups[1]?.avatarUrl).toBe('/e.png');
});
