import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { useStore } from '../../foundation/stores/Store';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { AudioUpload } from './AudioUpload';
import { CreateMeetingFromFileDialog } from './CreateMeetingFromFileDialog';

it('asks before a chosen file is dropped, and before nothing else', async () => {
  const project = { id: 'p', name: 'Harbour', meeting_context: null };
  const upload = new AudioUpload({ project, language: 'en', openMeeting: () => {} });
  function Page() {
    const { open } = useStore(upload);
    return open && <CreateMeetingFromFileDialog language="en" upload={upload} />;
  }
  upload.openUploadAudioDialog();
  render(<Page />, { wrapper: LanguageProvider });
  await userEvent.keyboard('{Escape}');
  expect(upload.getSnapshot().open).toBe(false);

  upload.openUploadAudioDialog();
  await screen.findByRole('dialog');
  const file = new File(['sound'], 'talk.m4a');
  await userEvent.upload(document.querySelector<HTMLInputElement>('input[type=file]')!, file);
  await userEvent.keyboard('{Escape}');
  await userEvent.click(await screen.findByRole('button', { name: 'Discard changes' }));
  expect(upload.getSnapshot().open).toBe(false);
});

it('takes neither another file nor another name while it uploads', async () => {
  const project = { id: 'p', name: 'Harbour', meeting_context: null };
  const page = { project, language: 'en', openMeeting: () => {} } as const;
  const upload = new AudioUpload(page, () => new Promise(() => {}));
  upload.openUploadAudioDialog();
  upload.selectUploadAudioFile([new File(['sound'], 'talk.m4a')]);
  render(<CreateMeetingFromFileDialog language="en" upload={upload} />);
  await userEvent.click(screen.getByRole('button', { name: 'Create meeting' }));
  const other = new File(['sound'], 'other.m4a');
  fireEvent.drop(screen.getByText('talk.m4a'), { dataTransfer: { files: [other] } });
  expect(screen.queryByText('other.m4a')).toBeNull();
  const before = upload.getSnapshot();
  await userEvent.type(screen.getByLabelText('Meeting name'), ' and more');
  expect(upload.getSnapshot()).toBe(before);
});
