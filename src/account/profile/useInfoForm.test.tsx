import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { MemoryRouter } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import { clearStoredSession, openStoredSession } from '../../foundation/api/storedSession';
import type { UserAccount } from '../../foundation/records/account';
import { AuthProvider } from '../../foundation/session/AuthProvider';
import { useInfoForm } from './useInfoForm';

/** The account on the server, which another tab may change. */
let account: UserAccount;

beforeEach(() => {
  account = { id: 'tom', name: 'Tom', email: 'tom@brandt.example' } as UserAccount;
  openStoredSession({ access_token: 'a', user: account });
  vi.spyOn(apiClient, 'get').mockImplementation(async () => ({ data: account }) as never);
  vi.spyOn(apiClient, 'patch').mockImplementation(async (_path, body) => {
    account = { ...account, ...(body as Partial<UserAccount>) };
    throw new ApiFailure('The answer was lost.');
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  clearStoredSession();
});

async function openForm() {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <MemoryRouter>
      <AuthProvider>{children}</AuthProvider>
    </MemoryRouter>
  );
  const { result } = renderHook(useInfoForm, { wrapper });
  await waitFor(() => expect(result.current.name).toBe('Tom'));
  return result;
}

it('leaves a name alone that was changed elsewhere while one typed here was taken back', async () => {
  const form = await openForm();
  act(() => form.current.onNameChange('Tomx'));
  act(() => form.current.onNameChange('Tom'));
  account = { ...account, name: 'Thomas' };
  act(() => form.current.onProfileSubmit());
  await waitFor(() => expect(form.current.name).toBe('Thomas'));
  expect(account.name).toBe('Thomas');
});

it('tells a name as saved when only the answer was lost', async () => {
  const form = await openForm();
  act(() => form.current.onNameChange('Thomas '));
  act(() => form.current.onProfileSubmit());
  await waitFor(() => expect(form.current.profileFeedback?.tone).toBe('success'));
  expect(form.current.name).toBe('Thomas');
});

it('keeps a name that is taken back while another one is being saved', async () => {
  const form = await openForm();
  let answer = () => {};
  vi.mocked(apiClient.patch).mockImplementation(async () => {
    await new Promise<void>((resolve) => (answer = resolve));
    return { data: { ...account, name: 'Thomas' } } as never;
  });
  act(() => form.current.onNameChange('Thomas'));
  act(() => form.current.onProfileSubmit());
  act(() => form.current.onNameChange('Tom'));
  await act(async () => answer());
  expect(form.current).toMatchObject({ name: 'Tom', profileSaving: false, profileFeedback: null });
  act(() => form.current.onProfileSubmit());
  expect(apiClient.patch).toHaveBeenLastCalledWith(expect.anything(), { name: 'Tom' });
});
