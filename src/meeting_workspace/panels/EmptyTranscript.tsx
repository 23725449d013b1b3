import './meetingPanels.css';
import { type ReactNode, useState } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Spinner } from '../../foundation/widgets/Spinner';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { recordingPageTexts } from '../page/recordingPage.texts';
import { TranscriptSkeleton } from '../page/TranscriptSkeleton';
import type { PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

type EmptyTranscriptProps = {
  layout: PanelLayout;
  /** True while a search or speaker filter applies. */
  isFiltered: boolean;
  /** Loads the next page, if there is one: matching rows may be on it. */
  children: ReactNode;
};

/** Tells why there are no rows, or none yet. */
export function EmptyTranscript({ layout, isFiltered, children }: EmptyTranscriptProps) {
  const { isLoading, live, transcript, problems, reloadMeetingDetail } = useMeetingDesk();
  const { language } = useLanguage();
  const isFirstLoad = useStore(isLoading);
  const hasFailed = useStore(problems, ({ load }) => load !== null);
  const [isRetrying, setRetrying] = useState(false);
  const isSearching = useStore(transcript.state, (state) => state.isSearching);
  const isConnecting = useStore(live, ({ state }) => state === 'connecting');
  const texts = panelTexts[language];

  async function retry() {
    setRetrying(true);
    await reloadMeetingDetail();
    setRetrying(false);
  }

  if (isFirstLoad || isRetrying) return <TranscriptSkeleton language={language} />;
  if (isConnecting) {
    return (
      <p className="MeetingTranscript-empty">
        <Spinner />
        {texts.connecting}
      </p>
    );
  }
  if (isSearching) return null;
  // Only a button, as the banner above tells why loading has failed.
  if (hasFailed) {
    return (
      <p className="MeetingTranscript-empty">
        <Button onClick={() => void retry()}>{recordingPageTexts[language].retry}</Button>
      </p>
    );
  }
  if (children) {
    return (
      <div className="MeetingTranscript-empty">
        <Spinner />
        {children}
      </div>
    );
  }
  return (
    <output className="MeetingTranscript-empty">
      {isFiltered ? texts[layout].noMatch : texts[layout].noTranscript}
    </output>
  );
}
