import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { clearStoredSession, storeTokens } from '../../foundation/api/storedSession';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { AudioUpload } from './AudioUpload';
import { CreateMeetingDialog } from './CreateMeetingDialog';
import { CreationDialogs } from './CreationDialogs';
import { MeetingCreation } from './MeetingCreation';

/** Opens the project's page with one of its forms. The returned function leaves it. */
function open(form: 'a new meeting' | 'a meeting from a file') {
  const project = { id: 'p', name: 'Harbour', meeting_context: null };
  const page = { project, language: 'en', openMeeting: () => {}, openMeetingWorkspace: () => {} };
  const creation = new MeetingCreation({ ...page, language: 'en' });
  const upload = new AudioUpload({ ...page, language: 'en' });
  const parts = { language: 'en', creation, upload, documentsPath: '/documents' } as const;
  const { unmount } = render(<CreationDialogs {...parts} Form={CreateMeetingDialog} />, {
    wrapper: LanguageProvider,
  });
  act(form === 'a new meeting' ? creation.openStartMeetingDialog : upload.openUploadAudioDialog);
  return unmount;
}

const name = () => screen.getByLabelText<HTMLInputElement>('Meeting name');

it.each(['a new meeting', 'a meeting from a file'] as const)(
  'keeps what was typed for %s when the session ends, and only then',
  (form) => {
    for (const endSession of [() => {}, clearStoredSession]) {
      storeTokens({ access_token: 'a' });
      const leave = open(form);
      expect(name().value).toMatch(/^Meeting on /);
      fireEvent.change(name(), { target: { value: 'Berths' } });
      endSession();
      leave();
    }
    storeTokens({ access_token: 'b' });
    open(form);
    expect(name().value).toBe('Berths');
  },
);
