import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import { Notices } from '../page/Notices';
import { WorkspaceContext } from '../page/workspaceContext';
import { ContributionCreateDialog } from './ContributionCreateDialog';

afterEach(() => vi.restoreAllMocks());

const notices = new Notices();
const onClose = vi.fn<() => void>();

const open = () =>
  render(
    <WorkspaceContext
      value={{
        project: { id: 'p', name: 'Harbour', created_at: '', owner_id: 'tom' },
        members: [],
        people: { isResolving: false, find: () => undefined },
        notices,
        language: 'en',
        userId: 'tom',
        isSubproject: false,
        isOwnerOrAdmin: true,
        canManageMembers: true,
        openMemberProfile: () => undefined,
      }}
    >
      <ContributionCreateDialog isOpen onClose={onClose} onCreated={() => undefined} />
    </WorkspaceContext>,
  );

it('keeps what is written while the page is left, and fixes it once only its files are missing', async () => {
  const page = open();
  await userEvent.type(screen.getByLabelText(/^Title/), 'Bays');
  await userEvent.type(screen.getByLabelText(/^Detailed/), 'Paint them.');
  page.unmount();

  open();
  const title = screen.getByLabelText<HTMLInputElement>(/^Title/);
  expect(title.value).toBe('Bays');
  const input = document.querySelector<HTMLInputElement>('input[type=file]')!;
  await userEvent.upload(input, new File(['1'], 'a.txt'));

  const posts: string[] = [];
  let areFilesTaken = false;
  vi.spyOn(apiClient, 'get').mockResolvedValue({ data: [] } as never);
  vi.spyOn(apiClient, 'post').mockImplementation(async (path) => {
    posts.push(path.split('/').at(-1)!);
    if (!path.endsWith('attachments')) return { data: { id: 'c' } } as never;
    if (!areFilesTaken) throw new ApiFailure('', { status: 503, data: null });
    return { data: [] } as never;
  });
  const create = screen.getByRole('button', { name: 'Create' });
  await userEvent.click(create);
  expect((await screen.findByRole('alert')).textContent).toContain('could not be uploaded');
  expect(title.disabled).toBe(true);

  areFilesTaken = true;
  await userEvent.click(create);
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  expect(posts).toEqual(['contributions', 'attachments', 'attachments']);
  expect(title.value).toBe('');
});
