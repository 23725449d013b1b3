import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { type ComponentProps, act, useState } from 'react';
import { expect, it, vi } from 'vitest';
import { consumeBackPress } from '../../foundation/navigation/backActions';
import { emptyEndpointTuning } from '../../meeting_capture/setup/endpointTuning';
import { MeetingSettingsDialog } from './MeetingSettingsDialog';
import type { MeetingSetupForm } from '../../meeting_capture/setup/meetingSetupForm';

const stored: MeetingSetupForm = {
  audioSourceMode: 'input_only',
  audioInputDeviceId: 'unplugged',
  speechLanguages: ['en', 'ja'],
  translationEnabled: true,
  translationMode: 'two_way',
  translationLanguage: 'en',
  translationLanguageA: 'vi',
  translationLanguageB: 'ja',
  ttsEnabled: true,
  ttsLanguage: 'en',
  ttsVoice: 'auto',
  ttsLanguageSettings: {},
  summaryLanguage: 'ui',
  topic: 'Other',
  domain: 'Other',
  contextNote: '',
  sonioxEndpointTuning: emptyEndpointTuning(),
};

function open(props: Partial<ComponentProps<typeof MeetingSettingsDialog>> = {}) {
  const handlers = { onClose: vi.fn<() => void>(), onSubmit: vi.fn<() => void>() };
  let form = stored;
  function Owner({ busy = false }) {
    const [held, setHeld] = useState(stored);
    form = held;
    return (
      <MeetingSettingsDialog
        mode="resume"
        openedNote=""
        language="en"
        form={held}
        onChange={(fields) => setHeld({ ...held, ...fields })}
        recordingName="Berths"
        audioDevices={[{ deviceId: 'headset', label: 'Headset' }]}
        audioDevicesLoading={false}
        onRefreshAudioDevices={() => {}}
        busy={busy}
        error=""
        {...handlers}
        {...props}
      />
    );
  }
  const { rerender } = render(<Owner />);
  return { ...handlers, form: () => form, setBusy: () => rerender(<Owner busy />) };
}

const press = (name: string | RegExp) => userEvent.click(screen.getByRole('button', { name }));
const pressBack = () => act(() => void consumeBackPress());

it('walks to the last step before a meeting goes on, and back by the back button', async () => {
  const { onClose, onSubmit, setBusy } = open();
  await press('Continue');
  await press('Continue');
  pressBack();
  expect(screen.getByText('Optimize voice recognition')).toBeTruthy();
  await press('Continue');
  await press('Resume meeting');
  expect(onSubmit).toHaveBeenCalledOnce();

  setBusy();
  pressBack();
  expect(screen.getByText('Audio setup')).toBeTruthy();
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Close' }).disabled).toBe(true);
  expect(onClose).not.toHaveBeenCalled();
});

it('closes by the back button from any tab', async () => {
  const { onClose } = open({ mode: 'settings' });
  await userEvent.click(screen.getByRole('tab', { name: 'Audio' }));
  pressBack();
  expect(onClose).toHaveBeenCalledOnce();
});

it('lets a microphone that is gone be replaced by the default one', async () => {
  const { form } = open({ mode: 'settings' });
  await userEvent.click(screen.getByRole('tab', { name: 'Audio' }));
  const devices = screen.getByLabelText<HTMLSelectElement>('Audio input');
  expect(devices.value).toBe('unplugged');
  await userEvent.selectOptions(devices, 'Default input device');
  expect(form().audioInputDeviceId).toBe('');
});

it('tells on each row what is chosen behind it', async () => {
  const voices = vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  const { form } = open();
  await press('Live translation Two-way, Vietnamese ⇄ Japanese, Read aloud');
  await userEvent.click(screen.getByRole('switch', { name: 'Live translation' }));
  pressBack();
  expect(screen.getByRole('button', { name: 'Live translation Off' })).toBeTruthy();
  await press('Continue');
  await press(/^Meeting context Topic and domain help/);
  await press(/^Topic/);
  await userEvent.click(screen.getByRole('option', { name: /^Job Interview/ }));
  expect(form()).toEqual({ ...stored, translationEnabled: false, topic: 'Job Interview' });
  voices.mockRestore();
});
