import { useLanguage } from '../../foundation/language/LanguageProvider';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/DialogCard';
import { Notice } from '../../foundation/widgets/Notice';
import { AudioDeviceSelect } from '../../meeting_capture/AudioDeviceSelect';
import type { AudioInputDevice } from '../../meeting_capture/audioInputs';
import { liveDialogsTexts } from './liveDialogs.texts';

type DeviceChooserDialogProps = {
  devices: readonly AudioInputDevice[];
  /** Empty: none is chosen. */
  deviceId: string;
  onChange: (deviceId: string) => void;
  isLoading: boolean;
  onRefresh: () => void;
  isReconnecting: boolean;
  error: string;
  onBack: () => void;
  onReconnect: () => void;
};

/** The microphone of the meeting is gone: another one takes its place, or one leaves. */
export function DeviceChooserDialog({
  devices,
  deviceId,
  onChange,
  isLoading,
  onRefresh,
  isReconnecting,
  error,
  onBack,
  onReconnect,
}: DeviceChooserDialogProps) {
  const texts = liveDialogsTexts[useLanguage().language];
  return (
    <DialogCard
      blurred
      title={texts.chooseDevice}
      subtitle={texts.chooseDeviceText}
      busy={isReconnecting}
      onClose={onBack}
      footer={
        <>
          <Button disabled={isReconnecting} onClick={onBack}>
            {texts.back}
          </Button>
          <Button variant="primary" busy={isReconnecting} onClick={onReconnect}>
            {texts.reconnect}
          </Button>
        </>
      }
    >
      <AudioDeviceSelect
        aria-label={texts.chooseDevice}
        devices={devices}
        value={deviceId}
        onChange={onChange}
        emptyLabel={texts.noDevice}
        refreshLabel={texts.refreshDevices}
        isLoading={isLoading}
        onRefresh={onRefresh}
        disabled={isReconnecting}
      />
      {error && <Notice tone="error">{error}</Notice>}
    </DialogCard>
  );
}
