/*
 * Tests the members tab through its rendered page, with the API client's get and patch replaced by
 * spies. The cached project lacks a member whom the fetched one has, so each expected patch shows
 * that a change is applied to the server's list and not to the cached one. The cases cover typed
 * and pasted skills, a refused save, and typing while a role is being saved.
 */
import { fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import type { Project, ProjectMember } from '../../foundation/records/project';
import { setCachedProject, useCachedProject } from '../../foundation/stores/cachedProjects';
import { Notices } from '../page/Notices';
import { WorkspaceContext } from '../page/workspaceContext';
import { ProjectMembersTab } from './ProjectMembersTab';

/**
 * Lena starts with one skill in lower case, against which the tests check duplicates.
 */
const owner: ProjectMember = { user_id: 'tom', role: 'owner', skill_tags: [] };
const lena: ProjectMember = { user_id: 'lena', role: 'member', skill_tags: ['design'] };
const newcomer: ProjectMember = { user_id: 'vy', role: 'member', skill_tags: [] };
const projectOf = (...members: ProjectMember[]): Project => ({
  id: 'p',
  name: 'Harbour',
  created_at: '',
  owner_id: 'tom',
  members,
});

/**
 * Renewed before each test; single tests replace its answer to refuse a save or keep it pending.
 */
let patch: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  // The page has been open for a while: somebody has joined meanwhile.
  setCachedProject('p', projectOf(owner, lena));
  vi.spyOn(apiClient, 'get').mockResolvedValue({ data: projectOf(owner, lena, newcomer) } as never);
  patch = vi.spyOn(apiClient, 'patch').mockResolvedValue({} as never);
  render(<Tab />, { wrapper: MemoryRouter });
});
afterEach(() => vi.restoreAllMocks());

const notices = new Notices();

/**
 * Reads the project from the cache as the real page does, so updates of the cache redraw the tab.
 * As find knows nobody, rows are found by user id.
 */
function Tab() {
  const project = useCachedProject('p')!;
  const people = { isResolving: false, find: () => undefined };
  return (
    <WorkspaceContext
      value={{
        project,
        members: project.members!,
        people,
        notices,
        language: 'en',
        userId: 'tom',
        isSubproject: false,
        isOwnerOrAdmin: true,
        canManageMembers: true,
        openMemberProfile: () => undefined,
      }}
    >
      <ProjectMembersTab />
    </WorkspaceContext>
  );
}

/**
 * A function, so that each use finds the row as it is now and not an element from an earlier
 * render.
 */
const rowOfLena = () => within(screen.getByText('lena').closest('tr')!);
const entry = () => rowOfLena().getByPlaceholderText<HTMLInputElement>('Add skill');
/**
 * The arguments expected of one patch: the whole member list, with the newcomer included and
 * nothing but Lena's skills changed.
 */
const saved = (...skills: string[]) => [
  '/api/v1/projects/p',
  { members: [owner, { ...lena, skill_tags: skills }, newcomer] },
  // Later changes wait for this one, so it must end.
];

it.each([
  ['typed', 'Design, Testing', ['design', 'Testing']],
  ['typed in Japanese', '設計、試験', ['design', '設計', '試験']],
])('saves new skills once and leaves a newcomer in the list: %s', async (_name, text, skills) => {
  // "Design, Testing" becomes two skills, and "Design" is dropped because "design" is already
  // there and the first spelling stays.
  fireEvent.change(entry(), { target: { value: text } });
  // This Enter confirms a composition, so the text must remain; the next one saves it.
  fireEvent.keyDown(entry(), { key: 'Enter', isComposing: true });
  expect(entry().value).toBe(text);
  fireEvent.keyDown(entry(), { key: 'Enter' });
  expect(entry().value).toBe('');
  await waitFor(() => expect(patch.mock.calls).toEqual([saved(...skills)]));
});

it('takes several pasted skills at once, and a single word as if it were typed', async () => {
  await userEvent.click(entry());
  // One word passes into the entry; "a b" is saved at once and must leave "test" standing.
  await userEvent.paste('test');
  await userEvent.paste('a b');
  expect(entry().value).toBe('test');
  await waitFor(() => expect(patch.mock.calls).toEqual([saved('design', 'a', 'b')]));
});

it('shows a skill while it is saved, and takes back only that when it is refused', async () => {
  let refuse = (_reason: Error) => {};
  // The executor runs immediately, so refuse is set before anything is typed. The patch stays
  // pending until the test calls it, which leaves time to see the skill shown early.
  patch.mockReturnValue(new Promise((_, reject) => (refuse = reject)));
  // "safety" is sent by Enter, and "fire" is typed while that save is still pending.
  await userEvent.type(entry(), 'safety{Enter}fire');
  expect(rowOfLena().getByText('safety')).toBeTruthy();
  await waitFor(() => expect(patch).toHaveBeenCalled());

  refuse(new ApiFailure('refused', { status: 403, data: { detail: 'Only admins may do this.' } }));
  expect((await screen.findByRole('alert')).textContent).toContain('Only admins may do this.');
  expect(rowOfLena().queryByText('safety')).toBeNull();
  // The refused skill returns in front of the newer text, joined by a comma so that both split
  // correctly next time.
  expect(entry().value).toBe('safety, fire');
  expect(screen.getByText('vy')).toBeTruthy();
});

it('takes a skill while a role is being saved', async () => {
  // Never settles, so the role counts as being saved for the rest of the test.
  patch.mockReturnValue(new Promise(() => {}));
  await userEvent.selectOptions(rowOfLena().getByRole('combobox'), 'admin');
  await userEvent.type(entry(), 'safety');
  expect(entry().value).toBe('safety');
});
