import '../../styles/meetingPanels.css';
import { useCallback } from 'react';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { useStore } from '../../foundation/stores/Store';
import { Spinner } from '../../foundation/widgets/Spinner';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { FollowScroll } from '../follow/FollowScroll';
import type { TranscriptOrder } from '../look/transcriptOrder';
import { TranscriptSkeleton } from '../page/TranscriptSkeleton';
import { TranscriptList } from '../rows/TranscriptList';
import { isFiltering } from '../transcript/Transcript';
import type { PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';
import { useRowOptions } from './useRowOptions';

type MeetingTranscriptProps = {
  layout: PanelLayout;
  order: TranscriptOrder;
  /** Belongs to the scroller around the rows. */
  follow: FollowScroll;
};

/** The rows of the meeting, or why there are none. */
export function MeetingTranscript({ layout, order, follow }: MeetingTranscriptProps) {
  const { rows, transcript, marks, facts } = useMeetingDesk();
  const visible = useStore(rows.visible);
  const notes = useStore(rows.notePlacement);
  const { hasMore, isLoadingMore } = useStore(transcript.state);
  const isFiltered = useStore(transcript.filter, isFiltering);
  const saving = useStore(marks.saving);
  const isLive = useStore(facts, (known) => known.isLive);
  const options = useRowOptions(layout, 'transcript');
  // Another function would draw every row again.
  const toggleImportant = useCallback(
    (row: TranscriptSegment) => void marks.toggleImportant(row),
    [marks],
  );

  if (visible.length === 0) return <NoRows layout={layout} isFiltered={isFiltered} />;
  return (
    <TranscriptList
      ref={follow.content}
      rows={visible}
      notes={notes}
      order={order}
      options={options}
      saving={saving}
      toggleImportant={toggleImportant}
      isFiltered={isFiltered}
      opensAtNewest={follow.opensAtNewest({ isLive, order })}
      isSpoken={isLive}
      hasMore={hasMore}
      isLoadingMore={isLoadingMore}
      loadMore={() => void transcript.loadMoreTranscript()}
    />
  );
}

function NoRows({ layout, isFiltered }: { layout: PanelLayout; isFiltered: boolean }) {
  const { isLoading, live, transcript } = useMeetingDesk();
  const { language } = useLanguage();
  const isFirstLoad = useStore(isLoading);
  const isSearching = useStore(transcript.state, (state) => state.isSearching);
  const isConnecting = useStore(live, ({ state }) => state === 'connecting');
  const texts = panelTexts[language];
  if (isFirstLoad) return <TranscriptSkeleton language={language} />;
  if (isConnecting) {
    return (
      <p className="MeetingTranscript-empty">
        <Spinner />
        {texts.connecting}
      </p>
    );
  }
  if (isSearching) return null;
  return (
    <output className="MeetingTranscript-empty">
      {isFiltered ? texts[layout].noMatch : texts[layout].noTranscript}
    </output>
  );
}
