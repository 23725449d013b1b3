import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { Activity, useState } from 'react';
import { MemoryRouter } from 'react-router';
import { afterAll, afterEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { openStoredSession } from '../../foundation/api/storedSession';
import { AuthProvider } from '../../foundation/session/AuthProvider';
import { defaultFontFamily } from '../../foundation/text/fontFamilies';
import { DisplaySettingsButton } from './DisplaySettingsButton';
import { RecordingThemeRoot } from './RecordingThemeRoot';
import { storeTextStyle } from './storedTextStyle';
import { defaultTranscriptStyle, defaultTranslationStyle } from './textStyles';
import { TranscriptDisplayDialog } from './TranscriptDisplayDialog';
import { useRecordingTheme } from './useRecordingTheme';
import { useTextStylePreferences } from './useTextStylePreferences';
import { useTranscriptOrder } from './useTranscriptOrder';

const patch = vi.spyOn(apiClient, 'patch');
const user = userEvent.setup();
const account = {
  id: 'u1',
  name: 'An',
  email: 'an@example.com',
  avatar_url: null,
  is_admin: false,
  company_id: null,
  created_at: '',
  recording_dock_layout: null,
  ui_style: null,
};

afterEach(() => {
  patch.mockReset();
  localStorage.clear();
});
afterAll(() => patch.mockRestore());

function Meeting() {
  const { theme, toggleTheme } = useRecordingTheme();
  const { order, setOrder } = useTranscriptOrder();
  const { translationTextStyle } = useTextStylePreferences();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <RecordingThemeRoot theme={theme}>
      <DisplaySettingsButton language="en" onClick={() => setIsOpen(true)} />
      {isOpen && (
        <TranscriptDisplayDialog
          language="en"
          theme={theme}
          onToggleTheme={toggleTheme}
          transcriptOrder={order}
          onTranscriptOrderChange={setOrder}
          onClose={() => setIsOpen(false)}
        />
      )}
      <output style={translationTextStyle}>{order}</output>
    </RecordingThemeRoot>
  );
}

const openMeeting = () =>
  render(
    <MemoryRouter>
      <AuthProvider>
        <Meeting />
      </AuthProvider>
    </MemoryRouter>,
  );

const press = (name: string, role = 'button') => user.click(screen.getByRole(role, { name }));

it('saves on the account what a member has chosen, and keeps it when that fails', async () => {
  openStoredSession({ access_token: 'a', user: account });
  // A guest's style, stored on the device before this member signed in.
  storeTextStyle({ translation: { bold: true } });
  openMeeting();
  await press('Display settings');
  await press('Translation', 'tab');
  await press('Background', 'switch');
  const lineHeight = screen.getByLabelText('Line height');
  for (const value of ['1.8', '99', '']) fireEvent.change(lineHeight, { target: { value } });

  patch.mockRejectedValueOnce(new Error('offline'));
  await press('Save');
  expect(screen.getByRole('alert').textContent).toBe('Could not save settings. Please try again.');

  const translation = { ...defaultTranslationStyle, background: false, line_height: 1.8 };
  const data = { ...account, ui_style: { translation } };
  patch.mockResolvedValueOnce({ data, status: 200, statusText: '', headers: {} });
  await press('Save');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(patch.mock.lastCall?.slice(0, 2)).toEqual([
    '/api/v1/auth/me/style',
    {
      font_size: 14,
      font_family: defaultFontFamily,
      transcript: defaultTranscriptStyle,
      translation,
    },
  ]);
  expect(screen.getByRole('status').style.lineHeight).toBe('1.8');
});

it('keeps the styles of a guest on the device; Cancel drops them, but not theme and order', async () => {
  openMeeting();
  await press('Display settings');
  await press('Dark');
  await press('At the top');
  expect(screen.getByRole('dialog').closest('[data-theme=dark]')).not.toBeNull();
  await press('Translation', 'tab');
  await press('Italic');
  await user.click(screen.getByText('Cancel'));

  const shown = screen.getByRole('status');
  expect([shown.textContent, shown.style.fontStyle]).toEqual(['newest_first', 'italic']);
  await press('Display settings');
  await press('Translation', 'tab');
  await press('Italic');
  await press('Save');
  expect(shown.style.fontStyle).toBe('normal');

  openMeeting();
  expect(document.querySelectorAll('[data-recording-theme=dark]')).toHaveLength(2);
  expect(screen.getAllByRole('status')[1]?.style.fontStyle).toBe('normal');
  expect(patch).not.toHaveBeenCalled();
});

it('draws the transcript as a guest has chosen while another section was open', () => {
  const Words = () => <p style={useTextStylePreferences().transcriptTextStyle}>Agreed.</p>;
  const section = (mode: 'visible' | 'hidden') => (
    <AuthProvider>
      <Activity mode={mode}>
        <Words />
      </Activity>
    </AuthProvider>
  );
  const { rerender } = render(section('visible'), { wrapper: MemoryRouter });
  rerender(section('hidden'));
  act(() => storeTextStyle({ transcript: { font_size: 20 } }));
  rerender(section('visible'));
  expect(screen.getByText('Agreed.').style.fontSize).toBe('20px');
});
