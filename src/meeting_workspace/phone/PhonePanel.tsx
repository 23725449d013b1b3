import { Activity, useCallback } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import type { MeetingTab } from '../desk/shownValues';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { ChatPanel } from '../panels/ChatPanel';
import { DocumentsPanel } from '../panels/DocumentsPanel';
import { ImportantPanel } from '../panels/ImportantPanel';
import { InfoPanel } from '../panels/InfoPanel';
import type { MeetingLayoutProps } from '../panels/layoutProps';
import { MeetingTranscript } from '../panels/MeetingTranscript';
import { NotesPanel } from '../panels/NotesPanel';
import { ParticipantsPanel } from '../panels/ParticipantsPanel';
import { SpeakersPanel } from '../panels/SpeakersPanel';
import { SummaryPanel } from '../panels/SummaryPanel';
import { InfoActions } from './InfoActions';
import { PhoneSearch } from './PhoneSearch';

type PhonePanelProps = Pick<MeetingLayoutProps, 'order' | 'follow'> & {
  id: string;
  tab: MeetingTab;
  isSearchShown: boolean;
};

/** The open section. The transcript stays mounted behind it, as hours of talk are slow to draw. */
export function PhonePanel({ id, tab, isSearchShown, ...transcript }: PhonePanelProps) {
  const { language } = useLanguage();
  const transcriptMode = tab === 'transcript' ? 'visible' : 'hidden';
  return (
    <>
      {isSearchShown && (
        <Activity mode={transcriptMode}>
          <PhoneSearch {...transcript} />
        </Activity>
      )}
      <div
        id={id}
        className="PhoneMeeting-panel"
        role="tabpanel"
        aria-label={meetingScreenTexts[language].tabs[tab]}
        data-tab={tab}
        ref={transcript.follow.scroller}
      >
        <Activity mode={transcriptMode}>
          <MeetingTranscript layout="phone" {...transcript} />
        </Activity>
        <OtherSection tab={tab} follow={transcript.follow} />
      </div>
    </>
  );
}

function OtherSection({ tab, follow }: Pick<PhonePanelProps, 'tab' | 'follow'>) {
  const { tab: openTab } = useMeetingDesk();
  const showTranscript = useCallback(() => openTab.set('transcript'), [openTab]);

  switch (tab) {
    case 'transcript':
      return null;
    case 'summary':
      return <SummaryPanel layout="phone" />;
    case 'chat':
      return <ChatPanel />;
    case 'notes':
      return <NotesPanel layout="phone" />;
    case 'info':
      return (
        <>
          <InfoPanel />
          <InfoActions />
        </>
      );
    case 'important':
      return (
        <>
          <ImportantPanel layout="phone" follow={follow} showTranscript={showTranscript} />
          <DocumentsPanel layout="phone" />
        </>
      );
    case 'participants':
      return <ParticipantsPanel layout="phone" />;
    case 'speakers':
      return <SpeakersPanel layout="phone" />;
  }
}
