import { Drawer, DrawerButton, DrawerSection } from '../../../foundation/widgets/dialogs/Drawer';
import { ALargeSmall, Languages, Search } from '../../../foundation/widgets/icons';
import { phoneMeetingTexts } from '../../phone/phoneMeeting.texts';
import { useGuest, useGuestTexts } from './useGuest';

type GuestOptionsDrawerProps = {
  open: boolean;
  onClose: () => void;
  isSearchShown: boolean;
  onSearch: () => void;
};

export function GuestOptionsDrawer({
  open,
  onClose,
  isSearchShown,
  onSearch,
}: GuestOptionsDrawerProps) {
  const { openDisplaySettings, openShareSettings } = useGuest();
  const { language, texts } = useGuestTexts();
  const shared = phoneMeetingTexts[language];
  const closeAnd = (run: () => void) => () => {
    onClose();
    run();
  };
  return (
    <Drawer title={shared.options} closeLabel={shared.close} open={open} onClose={onClose}>
      <DrawerSection title={shared.actions}>
        <DrawerButton
          icon={Search}
          label={shared.search}
          aria-pressed={isSearchShown}
          onClick={closeAnd(onSearch)}
        />
      </DrawerSection>
      <DrawerSection title={shared.settings}>
        <DrawerButton
          icon={ALargeSmall}
          label={shared.displaySettings}
          onClick={closeAnd(openDisplaySettings)}
        />
        <DrawerButton
          icon={Languages}
          label={texts.shareSettings}
          onClick={closeAnd(openShareSettings)}
        />
      </DrawerSection>
    </Drawer>
  );
}
