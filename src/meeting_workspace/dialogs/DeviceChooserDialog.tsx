import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Notice } from '../../foundation/widgets/Notice';
import { AudioDeviceSelect } from '../../meeting_capture/setup/AudioDeviceSelect';
import { problemText } from '../desk/problems';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { ChosenDevice } from '../live/DeviceChooser';
import { meetingDialogsTexts } from './meetingDialogs.texts';

/** Asks for another microphone when the running meeting has lost its own. */
export function DeviceChooserDialog({ deviceId, isBusy, error }: ChosenDevice) {
  const { running, settings, leaveWorkspace } = useMeetingDesk();
  const { chooseDevice, reloadAudioDevices, continueWithDevice } = running.deviceChooser;
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  const devices = useStore(settings.inputs.devices) ?? [];
  const inputsError = useStore(settings.inputs.error);
  const shownError = problemText(error ?? inputsError, language);
  return (
    <DialogCard
      blurred
      title={texts.chooseDevice}
      subtitle={texts.chooseDeviceText}
      busy={isBusy}
      onClose={leaveWorkspace}
      footer={
        <>
          <Button disabled={isBusy} onClick={leaveWorkspace}>
            {texts.back}
          </Button>
          <Button variant="primary" busy={isBusy} onClick={() => void continueWithDevice()}>
            {texts.reconnect}
          </Button>
        </>
      }
    >
      <AudioDeviceSelect
        aria-label={texts.chooseDevice}
        devices={devices}
        value={deviceId}
        onChange={chooseDevice}
        emptyLabel={texts.noDevice}
        refreshLabel={texts.refreshDevices}
        isLoading={useStore(settings.inputs.isLoading)}
        onRefresh={() => void reloadAudioDevices()}
        disabled={isBusy}
      />
      {shownError && <Notice tone="error">{shownError}</Notice>}
    </DialogCard>
  );
}
