import { act, fireEvent, render, screen } from '@testing-library/react';
import { MemoryRouter } from 'react-router';
import { afterEach, expect, it, vi } from 'vitest';
import { LanguageProvider } from '../foundation/ui_language/LanguageProvider';
import { useActiveMeeting } from '../foundation/meeting/activeMeeting';
import { AuthProvider } from '../foundation/session/AuthProvider';
import { ActiveMeetingProvider } from './ActiveMeetingProvider';
import { loadStandInWorkspace } from './standInWorkspace.fixture';

afterEach(() => void vi.restoreAllMocks());

const stopMicrophone = vi.fn<() => void>();
const initialAudioStream = { getTracks: () => [{ stop: stopMicrophone }] } as never;
const request = {
  projectId: 'p',
  resumeRecording: { id: 'm', name: 'Weekly' },
  initialSetup: { initialAudioStream },
};
const cardName = 'Mở lại cuộc họp';

/** Presses a button by its text, also in a workspace that is out of sight. */
const press = (text: string) => fireEvent.click(screen.getByText(text));

async function openMeeting(loadWorkspace = loadStandInWorkspace) {
  const draws = vi.fn<() => void>();
  function Page() {
    draws();
    const isCovered = useActiveMeeting((meeting) => meeting.workspaceVisible);
    const openMeetingWorkspace = useActiveMeeting((meeting) => meeting.openMeetingWorkspace);
    return (
      <button onClick={() => openMeetingWorkspace(request)}>
        {isCovered ? 'Covered' : 'Open'}
      </button>
    );
  }
  render(
    <MemoryRouter>
      <LanguageProvider>
        <AuthProvider>
          <ActiveMeetingProvider loadWorkspace={loadWorkspace} failure={<p>Broken</p>}>
            <Page />
          </ActiveMeetingProvider>
        </AuthProvider>
      </LanguageProvider>
    </MemoryRouter>,
  );
  await act(async () => press('Open'));
  return draws;
}

it('keeps a session out of sight, and draws no page while people speak', async () => {
  const draws = await openMeeting();
  const session = screen.getByRole('region');
  expect(stopMicrophone).not.toHaveBeenCalled();
  press('Speak');
  press('Minimise');
  expect(session.closest('[hidden]')).not.toBeNull();
  const card = screen.getByRole('button', { name: cardName });
  expect(card.textContent).toBe('RecordingWeeklyAiko: Đang chờ transcript mới...');

  draws.mockClear();
  for (let second = 1; second < 60; second += 1) press('Speak');
  expect(draws).not.toHaveBeenCalled();
  expect(card.textContent).toMatch(/Aiko: \.\.\.[word ]{64}$/);

  fireEvent.click(card);
  expect(session.closest('[hidden]')).toBeNull();
  expect(session.textContent).toContain('60 seconds');
  press('Minimise');
  fireEvent.click(screen.getByTitle('Đóng'));
  expect(screen.queryByRole('button', { name: cardName })).toBeNull();
});

it('says so when the workspace breaks down, and claims no recording any more', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  await openMeeting(() => Promise.reject(new Error('offline')));
  expect(screen.getByText('Broken')).toBeTruthy();
  expect(document.body.className).not.toContain('active-meeting-workspace-open');
  expect(stopMicrophone).toHaveBeenCalledOnce();
});
