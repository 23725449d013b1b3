import type { ReactNode } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ArrowLeft } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingNameField } from '../panels/MeetingNameField';

/** The way back, the meeting's name, and what stands at the right end. */
export function PhoneTitleBar({ children }: { children: ReactNode }) {
  const { record, title, leaveWorkspace } = useMeetingDesk();
  const { language } = useLanguage();
  const name = useStore(record, (recording) => recording?.name);
  const isRenaming = useStore(title.state, (state) => state !== 'shown');
  return (
    <header className="PhoneMeeting-title">
      <IconButton
        icon={ArrowLeft}
        label={meetingScreenTexts[language].back}
        onClick={leaveWorkspace}
      />
      {isRenaming ? <MeetingNameField /> : <h1 className="PhoneMeeting-name Truncate">{name}</h1>}
      {children}
    </header>
  );
}
