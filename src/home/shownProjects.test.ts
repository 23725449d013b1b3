/*
 * Checks the three steps that decide which projects are shown and in what order: the sidebar
 * filter, the sorting, and the search with its two choices. Results are compared as ids joined by
 * blanks, so order matters as well as content. Most projects carry only the fields that their case
 * needs.
 */
import { describe, expect, it } from 'vitest';
import type { ProjectSidebarFilter } from '../foundation/projects/projectFilters';
import type { ProjectSortMode } from '../foundation/projects/projectSorts';
import type { Project } from '../foundation/records/project';
import { filterBySidebar, searchProjects, sortProjects } from './shownProjects';

const project = (id: string, fields: Partial<Project> = {}): Project => ({
  id,
  name: id,
  owner_id: 'someone',
  created_at: '2024-01-01T00:00:00',
  ...fields,
});
const ids = (projects: readonly Project[]) => projects.map(({ id }) => id).join(' ');

describe('the sidebar', () => {
  // A fixed clock, handed in through the reader, keeps the deadline cases independent of the day
  // of the run.
  const now = Date.parse('2024-03-10T12:00:00Z');
  // The week ends at 12:00:00 on 17 March, so "in-a-week" lies exactly on the limit and is kept,
  // while "a-second-later" falls out. "mine" and "cancelled" have close deadlines but are closed,
  // and "soon" cannot be read as a time.
  const projects = [
    project('mine', { owner_id: 'me', status: 'completed', deadline_at: '2024-03-11T00:00:00' }),
    project('joined', { members: [{ user_id: 'me', role: 'member' }], has_active_meeting: true }),
    project('in-a-week', { status: 'in_progress', deadline_at: '2024-03-17T12:00:00' }),
    project('a-second-later', { deadline_at: '2024-03-17T12:00:01' }),
    project('overdue', { status: 'planning', deadline_at: '2023-12-31T00:00:00Z' }),
    project('cancelled', { status: 'cancelled', deadline_at: '2024-03-09T00:00:00Z' }),
    project('unreadable', { deadline_at: 'soon' }),
  ];

  it.each<[ProjectSidebarFilter, string]>([
    ['mine', 'mine'],
    ['company', 'mine joined'],
    ['meeting', 'joined'],
    ['completed', 'mine'],
    ['in_progress', 'in-a-week'],
    ['near_deadline', 'in-a-week overdue'],
  ])('"%s" keeps %s', (filter, expected) => {
    expect(ids(filterBySidebar(projects, filter, { userId: 'me', now }))).toBe(expected);
  });
});

// Bear and Ant have no meeting time and keep their given order behind the others. For
// "updated_desc", Ant and Zoo have no update and fall back on their creation times.
it.each<[ProjectSortMode, string]>([
  ['last_meeting_desc', 'Ánh Zoo bear Ant'],
  ['updated_desc', 'bear Ánh Ant Zoo'],
  ['created_desc', 'Ant Zoo Ánh bear'],
  ['name_asc', 'Ánh Ant bear Zoo'],
])('sorts by %s', (mode, expected) => {
  // With its zone, the meeting of "Ánh" is at 09:00 UTC, an hour after that of "Zoo"; by the bare
  // digits it would be four hours before.
  const projects = [
    project('Zoo', { created_at: '2024-01-03T00:00:00', last_meeting_time: '2024-02-01T08:00:00' }),
    project('bear', { created_at: '2024-01-01T00:00:00', updated_at: '2024-03-09T00:00:00' }),
    project('Ant', { created_at: '2024-01-04T00:00:00', last_meeting_time: null }),
    // Later than the other meeting only when each time is read with its own zone.
    project('Ánh', {
      created_at: '2024-01-02T00:00:00',
      updated_at: '2024-03-08T00:00:00',
      last_meeting_time: '2024-02-01T04:00:00-05:00',
    }),
  ];
  expect(ids(sortProjects(projects, mode, 'en'))).toBe(expected);
});

// The second search spells its last letter as y plus a separate accent mark, while the stored name
// may hold it as one character; both must compare as equal.
it.each([
  ['a word across name and description', { search: ' ROLLOUT new ' }, 'harbour'],
  ['accents as they are, however they are stored', { search: 'đại l\u0079\u0301' }, 'agency'],
  ['nothing without its accents', { search: 'dai ly' }, ''],
  ['a category by an older word', { categoryFilter: 'crm_erp' }, 'harbour'],
  ['planning for a status it does not know', { statusFilter: 'planning' }, 'harbour clinic'],
  ['only what fits all choices', { search: 'rollout', statusFilter: 'uat' }, ''],
] as const)('finds %s', (_name, choices, expected) => {
  // "clinic" has neither status nor description: it is found under planning, and its null
  // description must not break the search.
  const projects = [
    project('harbour', {
      name: 'Harbour rollout',
      description: 'New board',
      workspace_category: 'ERP',
      status: 'on_ice',
    }),
    project('clinic', { description: null }),
    project('agency', { name: 'Đại lý', status: 'uat' }),
  ];
  // Each case overrides just the choices it is about; the rest let everything through.
  const everything = { search: '', categoryFilter: 'all', statusFilter: 'all' } as const;
  expect(ids(searchProjects(projects, { ...everything, ...choices }))).toBe(expected);
});
