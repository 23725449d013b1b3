import { Button } from '../../../foundation/widgets/Button';
import { DialogCard } from '../../../foundation/widgets/dialogs/DialogCard';
import { phoneMeetingTexts } from '../../phone/phoneMeeting.texts';
import { GuestSettingsBox } from './GuestSettingsBox';
import { useGuestTexts } from './useGuest';

/** The guest's settings. Changes apply at once. */
export function ShareSettingsDialog({ onClose }: { onClose: () => void }) {
  const { language, texts } = useGuestTexts();
  const { displaySettings, close } = phoneMeetingTexts[language];
  return (
    <DialogCard
      title={displaySettings}
      subtitle={texts.settingsHint}
      closeLabel={close}
      onClose={onClose}
      closeOn={{ backdrop: true }}
      footer={
        <Button variant="primary" onClick={onClose}>
          {texts.done}
        </Button>
      }
    >
      <GuestSettingsBox />
    </DialogCard>
  );
}
