import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import type { MeetingWorkspaceRequest } from '../../foundation/meeting/activeMeeting';
import { fakeMicrophone, isReleased } from '../audio/media.fixture';

const backend = fakeBackend();

const created = {
  id: 'm1',
  project_id: 'p',
  name: 'Berths',
  live_provider: 'soniox',
  model_name: 'Soniox',
};

async function openForm({ permission = 'granted' as PermissionState, prefs = {} } = {}) {
  localStorage.setItem('velmio:meeting-language-prefs', JSON.stringify(prefs));
  const { MeetingCreation } = await import('./MeetingCreation');
  const { readMeetingSetup } = await import('../setup/meetingSetupStore');
  const { getProjectMeetings } = await import('../../foundation/stores/projectMeetings');
  const microphone = fakeMicrophone();
  const requestMicrophoneAccess = vi.fn<() => Promise<MediaStream>>(() =>
    Promise.resolve(microphone),
  );
  const openMeetingWorkspace = vi.fn<(request: MeetingWorkspaceRequest) => void>();
  const creation = new MeetingCreation(
    {
      project: { id: 'p', name: 'Harbour', meeting_context: { topic: 'Meeting', note: 'Crane' } },
      language: 'en',
      openMeetingWorkspace,
    },
    {
      prepareMicrophone: () =>
        Promise.resolve(
          permission === 'granted'
            ? { status: 'ready', permissionState: permission, stream: microphone }
            : { status: 'needs-permission', permissionState: permission },
        ),
      requestMicrophoneAccess,
      findAudioInputs: () => Promise.resolve([{ deviceId: 'desk', label: 'Desk' }]),
    },
  );
  backend.reply = () => ({ status: 201, json: created });
  creation.openStartMeetingDialog();
  await vi.waitFor(() => expect(creation.draft.getSnapshot().audioDevicesLoading).toBe(false));
  return {
    creation,
    draft: creation.draft.getSnapshot,
    prompt: creation.microphonePrompt.getSnapshot,
    microphone,
    requestMicrophoneAccess,
    openMeetingWorkspace,
    readMeetingSetup,
    heldIds: () => getProjectMeetings('p')?.map(({ id }) => id),
  };
}

it('knows a document that was begun and never added for work', async () => {
  const { holdsWork } = await import('./MeetingDraft');
  const { creation, draft } = await openForm();
  expect(holdsWork(draft())).toBe(false);
  creation.draft.openTextDocumentSheet();
  creation.draft.patch({ textDocumentContent: 'Who brings the crane?' });
  creation.draft.closeTextDocumentSheet();
  expect(holdsWork(draft())).toBe(true);
});

it('hands a new meeting over with its microphone open, and remembers the languages', async () => {
  const form = await openForm();
  const { creation, draft, microphone, openMeetingWorkspace } = form;
  creation.draft.patch({
    name: ' Berths ',
    audioInputDeviceId: 'desk',
    translationMode: 'two_way',
    translationLanguage: 'ja',
  });
  const first = creation.requestMicrophoneAndCreateMeeting();
  await Promise.all([first, creation.requestMicrophoneAndCreateMeeting()]);

  expect(backend.seen).toHaveLength(1);
  expect(JSON.parse(backend.seen[0]!.body)).toMatchObject({
    name: 'Berths',
    audio_input_device_label: 'Desk',
    enable_translation: false,
    translation_mode: 'one_way',
    stt_context: { general: [{ key: 'topic', value: 'Meeting' }], text: 'Crane' },
  });
  const setup = { audioInputDeviceId: 'desk', translationMode: 'one_way', summaryLanguage: 'ui' };
  expect(form.readMeetingSetup('m1')).toMatchObject({ ...setup, autoStart: true });
  expect(form.heldIds()).toEqual(['m1']);
  expect(openMeetingWorkspace.mock.calls).toEqual([
    [
      expect.objectContaining({
        projectId: 'p',
        resumeRecording: { id: 'm1', name: 'Berths', liveProvider: 'soniox', modelName: 'Soniox' },
        initialRecording: created,
        initialSetup: expect.objectContaining({
          ...setup,
          audioInputDeviceLabel: 'Desk',
          contextNarrative: 'Crane',
          initialAudioStream: microphone,
        }),
        autoStart: true,
      }),
    ],
  ]);
  expect([draft().open, draft().creating, isReleased(microphone)]).toEqual([false, false, false]);

  creation.openStartMeetingDialog();
  expect(draft()).toMatchObject({ translationMode: 'two_way', translationLanguage: 'ja' });
  expect(draft().name).toMatch(/^Meeting on /);
});

it.each([
  ['a sentence', { detail: 'Soniox is full.' }, 'Recording server is full.'],
  ['a code', { detail: { error_code: 514 } }, /^514: /],
  ['nothing to show', { detail: [{ msg: 'no' }] }, 'Could not create meeting.'],
  ['no answer', 'drop', 'Could not create meeting.'],
])('keeps the form and frees the microphone after %s', async (_name, answer, expected) => {
  const { creation, draft, microphone, openMeetingWorkspace, heldIds } = await openForm();
  backend.reply = () => (answer === 'drop' ? 'drop' : { status: 400, json: answer });
  creation.draft.patch({ name: 'Berths', step: 4 });
  await creation.requestMicrophoneAndCreateMeeting();
  expect(draft()).toMatchObject({ open: true, creating: false, name: 'Berths', step: 4 });
  expect(draft().createError).toMatch(expected);
  expect([isReleased(microphone), openMeetingWorkspace.mock.calls.length, heldIds()]).toEqual([
    true,
    0,
    undefined,
  ]);
});

it('goes on with the meeting that was made though its answer was lost', async () => {
  const { creation, draft, openMeetingWorkspace } = await openForm();
  const { openStoredSession } = await import('../../foundation/api/storedSession');
  openStoredSession({ access_token: 'token', user: { id: 'tom' } } as never);
  const listed = { id: 'm1', name: 'Berths', created_by: 'tom', status: 'pending' };
  const running = { ...listed, id: 'm0', live_owner_connected: true };
  backend.reply = ({ method, path }) => {
    if (method === 'POST') return 'drop';
    return { status: 200, json: path.endsWith('/list') ? [running, listed] : created };
  };
  creation.draft.patch({ name: 'Berths' });
  await creation.requestMicrophoneAndCreateMeeting();
  expect(draft().open).toBe(false);
  expect(openMeetingWorkspace.mock.calls[0]?.[0].initialRecording).toEqual(created);
});

it('sends nothing while something is left to mend, and frees the microphone', async () => {
  const sameLanguages = {
    translationEnabled: true,
    translationMode: 'two_way',
    translationLanguageA: 'vi',
    translationLanguageB: 'vi',
  };
  const { creation, draft, microphone } = await openForm({ prefs: sameLanguages });
  await creation.requestMicrophoneAndCreateMeeting();
  expect(draft().createError).toBe('Two-way translation languages must be different.');
  expect(isReleased(microphone)).toBe(true);

  creation.draft.patch({ translationLanguageB: 'ja', textDocumentName: 'Agenda', step: 4 });
  await creation.requestMicrophoneAndCreateMeeting();
  expect(draft()).toMatchObject({
    documentError: 'half_typed',
    step: 1,
    textDocumentSheetOpen: true,
  });
  expect(backend.seen).toEqual([]);
});

it('explains the microphone before the first question, and its failure after it', async () => {
  const form = await openForm({ permission: 'prompt' });
  const { creation, draft, prompt, requestMicrophoneAccess } = form;
  await creation.requestMicrophoneAndCreateMeeting();
  expect(prompt()).toEqual({ open: true, permissionState: 'prompt', requesting: false, error: '' });
  expect(requestMicrophoneAccess).not.toHaveBeenCalled();

  for (const [name, expected] of [
    ['OverconstrainedError', /^533: /],
    ['NotAllowedError', /^Velmio could not access the microphone/],
  ] as const) {
    requestMicrophoneAccess.mockRejectedValueOnce(new DOMException('', name));
    await creation.retryMicrophoneAndCreateMeeting();
    expect(prompt().error).toMatch(expected);
    expect([prompt().open, draft().createError]).toEqual([true, '']);
  }
  expect(prompt().permissionState).toBe('denied');

  await creation.retryMicrophoneAndCreateMeeting();
  expect(prompt()).toMatchObject({ open: false, permissionState: 'granted', error: '' });
  expect(form.openMeetingWorkspace).toHaveBeenCalledOnce();
});

it('records nobody who has left the form while the microphone was asked for', async () => {
  const { creation, draft, prompt, microphone, ...form } = await openForm();
  const request = creation.requestMicrophoneAndCreateMeeting();
  creation.forgetRequest();
  creation.openStartMeetingDialog();
  // The new form waits for a microphone of its own, and has nothing to do with the former one's.
  form.requestMicrophoneAccess.mockReturnValueOnce(new Promise(() => {}));
  void creation.retryMicrophoneAndCreateMeeting();
  await request;
  expect([isReleased(microphone), backend.seen]).toEqual([true, []]);
  expect([draft().open, prompt().requesting]).toEqual([true, true]);
});

it('opens the form again as it was while its request runs, and records nobody who came since', async () => {
  const { creation, draft, microphone, openMeetingWorkspace } = await openForm();
  const { clearStoredSession } = await import('../../foundation/api/storedSession');
  let answer = () => {};
  backend.reply = () =>
    new Promise((done) => (answer = () => done({ status: 201, json: created })));
  creation.draft.patch({ name: 'Berths' });
  const creating = creation.requestMicrophoneAndCreateMeeting();
  await vi.waitFor(() => expect(backend.seen).toHaveLength(1));
  creation.draft.patch({ open: false });
  creation.forgetRequest();
  creation.openStartMeetingDialog();
  expect(draft()).toMatchObject({ open: true, name: 'Berths', creating: true });

  clearStoredSession();
  answer();
  await creating;
  expect([isReleased(microphone), openMeetingWorkspace.mock.calls.length]).toEqual([true, 0]);
});
