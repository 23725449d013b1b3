import { Activity, type ReactNode } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import type { MeetingTab } from '../desk/shownValues';
import type { FollowScroll } from '../follow/FollowScroll';

type PhonePanelProps = {
  id: string;
  tab: MeetingTab;
  follow: FollowScroll;
  /** Stands above the transcript, if it is wanted. */
  search: ReactNode;
  transcript: ReactNode;
  /** The open section, if it is another one. */
  children: ReactNode;
};

/** The open section. The transcript stays mounted behind it, as hours of talk are slow to draw. */
export function PhonePanel({ id, tab, follow, search, transcript, children }: PhonePanelProps) {
  const { language } = useLanguage();
  const transcriptMode = tab === 'transcript' ? 'visible' : 'hidden';
  return (
    <>
      {search && <Activity mode={transcriptMode}>{search}</Activity>}
      <div
        id={id}
        className="PhoneMeeting-panel"
        role="tabpanel"
        aria-label={meetingScreenTexts[language].tabs[tab]}
        data-tab={tab}
        ref={follow.scroller}
      >
        <Activity mode={transcriptMode}>{transcript}</Activity>
        {children}
      </div>
    </>
  );
}
