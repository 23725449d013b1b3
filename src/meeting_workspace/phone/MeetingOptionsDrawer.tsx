import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Drawer, DrawerButton, DrawerSection } from '../../foundation/widgets/dialogs/Drawer';
import {
  ALargeSmall,
  Download,
  type Icon,
  Mic,
  Pencil,
  Search,
  Settings,
  Trash2,
} from '../../foundation/widgets/icons';
import type { PhoneDrawer } from '../desk/meetingFacts';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { phoneMeetingTexts } from './phoneMeeting.texts';

type Entry = {
  icon: Icon;
  label: string;
  run: () => unknown;
  busy?: boolean;
  isPressed?: boolean;
};

type MeetingOptionsDrawerProps = {
  open: boolean;
  onClose: () => void;
  isSearchShown: boolean;
  onSearch: () => void;
  openDisplaySettings: () => void;
};

/** What can be done with the meeting besides reading it. */
export function MeetingOptionsDrawer({
  open,
  onClose,
  isSearchShown,
  onSearch,
  openDisplaySettings,
}: MeetingOptionsDrawerProps) {
  const { facts, exports, title, deletion, settings } = useMeetingDesk();
  const { language } = useLanguage();
  const groups = useStore(facts, ({ controls }) => controls.phoneDrawer);
  const isDownloading = useStore(exports.isDownloading);
  const deletionState = useStore(deletion.state);
  const texts = phoneMeetingTexts[language];
  const shared = meetingScreenTexts[language];

  const entries: Record<PhoneDrawer[keyof PhoneDrawer][number], Entry> = {
    search: { icon: Search, label: texts.search, run: onSearch, isPressed: isSearchShown },
    resumeMeeting: { icon: Mic, label: texts.resumeMeeting, run: settings.openResumeDialog },
    download: {
      icon: Download,
      label: shared.download.phone,
      run: exports.downloadTranscript,
      busy: isDownloading,
    },
    display: { icon: ALargeSmall, label: texts.displaySettings, run: openDisplaySettings },
    settings: {
      icon: Settings,
      label: shared.settings,
      run: settings.openMeetingSettings,
    },
    rename: { icon: Pencil, label: shared.rename, run: title.startRename },
    delete: {
      icon: Trash2,
      label: shared.deleteMeeting,
      run: deletion.requestDelete,
      busy: deletionState === 'deleting' || deletionState === 'deleted',
    },
  };

  return (
    <Drawer title={texts.options} closeLabel={texts.close} open={open} onClose={onClose}>
      {(['actions', 'settings', 'danger'] as const).map(
        (group) =>
          groups[group].length > 0 && (
            <DrawerSection key={group} title={texts[group]}>
              {groups[group].map((control) => {
                const { run, isPressed, ...look } = entries[control];
                return (
                  <DrawerButton
                    key={control}
                    {...look}
                    danger={group === 'danger'}
                    aria-pressed={isPressed}
                    onClick={() => {
                      onClose();
                      run();
                    }}
                  />
                );
              })}
            </DrawerSection>
          ),
      )}
    </Drawer>
  );
}
