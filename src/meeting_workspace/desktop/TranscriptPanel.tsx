import { useLayoutEffect } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingBanners } from '../dialogs/MeetingBanners';
import type { MeetingLayoutProps } from '../panels/layoutProps';
import { MeetingTranscript } from '../panels/MeetingTranscript';
import { desktopMeetingTexts } from './desktopMeeting.texts';
import { TranscriptToolbar } from './TranscriptToolbar';

type TranscriptPanelProps = Pick<MeetingLayoutProps, 'order' | 'follow'>;

export function TranscriptPanel({ order, follow }: TranscriptPanelProps) {
  const { language } = useLanguage();
  const isLive = useStore(useMeetingDesk().facts, (facts) => facts.isLive);
  useLayoutEffect(
    () => follow.update({ isLive, order, tab: 'transcript' }),
    [follow, isLive, order],
  );
  return (
    <div className="TranscriptPanel">
      <TranscriptToolbar order={order} follow={follow} />
      <MeetingBanners />
      <section
        ref={follow.scroller}
        className="TranscriptPanel-rows"
        aria-label={desktopMeetingTexts[language].transcript}
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- The keys that scroll must reach it.
        tabIndex={0}
      >
        <MeetingTranscript layout="desktop" order={order} follow={follow} />
      </section>
    </div>
  );
}
