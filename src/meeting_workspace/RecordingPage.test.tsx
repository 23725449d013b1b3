import { act, render, screen } from '@testing-library/react';
import { MemoryRouter, useLocation } from 'react-router';
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../foundation/api/apiClient';
import { OfflineRequestBlocked } from '../foundation/api/offlineGate';
import { LanguageProvider } from '../foundation/language/LanguageProvider';
import { AuthProvider } from '../foundation/session/AuthProvider';
import { AppShellProvider } from '../foundation/shell/appShellContext';
import { RecordingPage } from './RecordingPage';

const get = vi.spyOn(apiClient, 'get');

const Address = () => <output data-testid="address">{useLocation().pathname}</output>;

const page = (recordingId: string) => (
  <MemoryRouter initialEntries={['/recordings/detail']}>
    <LanguageProvider>
      <AuthProvider>
        <AppShellProvider>
          <RecordingPage recordingId={recordingId} />
          <Address />
        </AppShellProvider>
      </AuthProvider>
    </LanguageProvider>
  </MemoryRouter>
);

beforeEach(() => {
  localStorage.setItem('velmio_access_token', 'token');
  localStorage.setItem('velmio_user', JSON.stringify({ id: 'u1', name: 'Tom' }));
});
afterEach(() => {
  get.mockReset();
  localStorage.clear();
});
afterAll(() => get.mockRestore());

it('makes room for the history when a phone is offline and has not kept the meeting', async () => {
  get.mockRejectedValue(new OfflineRequestBlocked('offline_cache_miss'));
  render(page('m1'));
  await vi.waitFor(() => expect(screen.getByTestId('address').textContent).toBe('/history'));
});

it('drops what comes late for another meeting', async () => {
  const answers = new Map<string, (answer: never) => void>();
  get.mockImplementation(
    (path) => new Promise((resolve) => answers.set(path.split('/').at(-1) ?? '', resolve)),
  );
  const answer = (id: string) =>
    act(async () => answers.get(id)?.({ data: { id, name: `Meeting ${id}` } } as never));
  const { rerender } = render(page('m1'));
  rerender(page('m2'));
  await answer('m2');
  await screen.findByText('Meeting m2');
  await answer('m1');
  expect(screen.queryByText('Meeting m1')).toBeNull();
});
