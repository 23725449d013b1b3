import { act, render, screen } from '@testing-library/react';
import { StrictMode } from 'react';
import { MemoryRouter } from 'react-router';
import { afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { FakeActiveMeeting } from '../../foundation/meeting/activeMeeting.fixture';
import type { Recording } from '../../foundation/records/recording';
import { useStore } from '../../foundation/stores/Store';
import type { MeetingDesk } from './MeetingDesk';
import { MeetingDeskProvider } from './MeetingDeskProvider';
import { useMeetingDesk } from './useMeetingDesk';

afterEach(() => void vi.restoreAllMocks());

const recording = {
  id: 'm',
  project_id: '',
  name: 'Weekly',
  status: 'transcribing',
  audio_source_mode: 'file_upload',
  created_by: 'ana',
  created_at: '2024-03-05T14:00:00Z',
} satisfies Recording;

it('holds one meeting for as long as its screen is there, and draws only who shows what changed', async () => {
  vi.useFakeTimers();
  const get = vi.spyOn(apiClient, 'get').mockResolvedValue({ data: [] } as never);
  const draws = { title: 0, field: 0 };
  let desk: MeetingDesk | undefined;
  function Title() {
    desk = useMeetingDesk();
    draws.title += 1;
    return <h1>{useStore(desk.record, (held) => held?.name)}</h1>;
  }
  function Field() {
    draws.field += 1;
    return <input readOnly value={useStore(useMeetingDesk().notes.draft)} />;
  }
  const { unmount } = render(
    <StrictMode>
      <MemoryRouter>
        <LanguageProvider>
          <FakeActiveMeeting>
            <MeetingDeskProvider
              recordingId="m"
              userId="ana"
              initialRecording={recording}
              order="newest_last"
            >
              <Title />
              <Field />
            </MeetingDeskProvider>
          </FakeActiveMeeting>
        </LanguageProvider>
      </MemoryRouter>
    </StrictMode>,
  );
  await act(async () => {});
  const paths = get.mock.calls.map(([path]) => path);
  expect(new Set(paths).size).toBe(paths.length);

  const before = { ...draws };
  act(() => desk?.notes.draft.set('We'));
  expect(screen.getByDisplayValue('We')).toBeTruthy();
  expect(draws.title).toBe(before.title);
  expect(draws.field).toBeGreaterThan(before.field);

  get.mockClear();
  vi.advanceTimersByTime(3000);
  expect(get).toHaveBeenCalledTimes(1);
  unmount();
  await act(async () => {});
  get.mockClear();
  vi.advanceTimersByTime(10_000);
  expect(get).not.toHaveBeenCalled();
  vi.useRealTimers();
});
