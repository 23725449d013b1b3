import { act, render, screen } from '@testing-library/react';
import { Link, MemoryRouter, useLocation } from 'react-router';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../foundation/api/apiClient';
import { OfflineRequestBlocked } from '../foundation/api/offlineGate';
import { LanguageProvider } from '../foundation/ui_language/LanguageProvider';
import type { Recording, RecordingStatus } from '../foundation/records/recording';
import { AuthProvider } from '../foundation/session/AuthProvider';
import { AppShellProvider } from '../foundation/shell/appShellContext';
import { ActiveMeetingProvider } from '../meeting_capture/ActiveMeetingProvider';
import { loadStandInWorkspace } from '../meeting_capture/standInWorkspace.fixture';
import { loadRecordingWorkspace } from './loadRecordingWorkspace';
import { RecordingPage } from './RecordingPage';

const get = vi.spyOn(apiClient, 'get');

function Page() {
  const { pathname, search } = useLocation();
  const recordingId = new URLSearchParams(search).get('id');
  return (
    <>
      {recordingId ? <RecordingPage recordingId={recordingId} /> : <p>{pathname}</p>}
      {['own', 'other'].map((id) => (
        <Link key={id} to={`/recordings/detail?id=${id}`}>
          To {id}
        </Link>
      ))}
    </>
  );
}

/** `getByText` also finds buttons that are hidden. */
const press = (text: string) => act(async () => screen.getByText(text).click());

const open = (recordingId: string) =>
  act(async () =>
    render(
      <MemoryRouter initialEntries={[`/recordings/detail?id=${recordingId}`]}>
        <LanguageProvider>
          <AuthProvider>
            <AppShellProvider>
              <ActiveMeetingProvider loadWorkspace={loadStandInWorkspace} failure={null}>
                <Page />
              </ActiveMeetingProvider>
            </AppShellProvider>
          </AuthProvider>
        </LanguageProvider>
      </MemoryRouter>,
    ),
  );

const meeting = (id: string, status: RecordingStatus): Recording => ({
  id,
  status,
  project_id: 'p',
  name: `Meeting ${id}`,
  created_by: 'u1',
  created_at: '2024-03-05T14:00:00Z',
});

/** The statuses that the server answers for each meeting, one a request; the last one repeats. */
function answer(meetings: Record<string, RecordingStatus[]>) {
  get.mockImplementation(async (path) => {
    const id = /recordings\/(\w+)$/.exec(path)?.[1];
    const statuses = id && meetings[id];
    if (!statuses) return { data: path.endsWith('current') ? null : [] } as never;
    const status = statuses.length > 1 ? statuses.shift() : statuses[0];
    return { data: meeting(id, status ?? 'done') } as never;
  });
}

// The workspace's code takes longer to load than a test waits for an element.
beforeAll(async () => {
  await loadRecordingWorkspace();
}, 30_000);
beforeEach(() => {
  localStorage.setItem('velmio_access_token', 'token');
  localStorage.setItem('velmio_user', JSON.stringify({ id: 'u1', name: 'Tom' }));
});
afterEach(() => {
  get.mockReset();
  localStorage.clear();
});
afterAll(() => get.mockRestore());

it('leaves a live meeting to the host, and shows it when the server knows of its end', async () => {
  answer({ own: ['uploading', 'uploading', 'done'] });
  await open('own');
  await screen.findByRole('region', { name: 'Session of own' });
  await press('End');
  expect(screen.queryByRole('region')).toBeNull();
  expect(await screen.findByText('Meeting own')).toBeTruthy();
});

it("shows a colleague's running meeting without an end to one's own", async () => {
  answer({ own: ['uploading'], other: ['uploading'] });
  await open('own');
  const session = await screen.findByRole('region');
  await press('Speak');
  await press('To other');
  expect(await screen.findByText('Meeting other')).toBeTruthy();
  expect(session.closest('[hidden]')).not.toBeNull();

  get.mockClear();
  await press('To own');
  expect(screen.getByRole('region')).toBe(session);
  expect(session.closest('[hidden]')).toBeNull();
  // The host has the meeting already, so the page must not load it again.
  expect(get).not.toHaveBeenCalled();
});

it('makes room for the history when a phone is offline and has not kept the meeting', async () => {
  get.mockRejectedValue(new OfflineRequestBlocked('offline_cache_miss'));
  await open('own');
  expect(await screen.findByText('/history')).toBeTruthy();
});

it('drops what comes late for another meeting', async () => {
  const answers = new Map<string, (answer: never) => void>();
  get.mockImplementation(
    (path) => new Promise((resolve) => answers.set(path.split('/').at(-1) ?? '', resolve)),
  );
  const settle = (id: string) =>
    act(async () => answers.get(id)?.({ data: meeting(id, 'done') } as never));
  await open('own');
  await press('To other');
  await settle('other');
  expect(await screen.findByText('Meeting other')).toBeTruthy();
  await settle('own');
  expect(screen.queryByText('Meeting own')).toBeNull();
});
