import { useStore } from '../../../foundation/stores/Store';
import type { PanelLayout } from '../../panels/PanelHeading';
import { TranscriptList } from '../../rows/TranscriptList';
import { useGuest, useGuestMeeting, useGuestTexts } from './useGuest';
import { useGuestRowOptions } from './useGuestRowOptions';

const noNotes = { rows: new Map<string, never>(), standalone: [] };
const nothingSaving: ReadonlySet<number> = new Set();
const loadNothing = () => {};

/** The rows of the meeting, or why there are none. The scroller around them is the layout's. */
export function GuestTranscript({ layout }: { layout: PanelLayout }) {
  const { reading, follow, order } = useGuest();
  const { texts } = useGuestTexts();
  const options = useGuestRowOptions(layout, 'transcript');
  const rows = useStore(reading.visible);
  const rowCount = useStore(reading.rowCount);
  const isFollowing = useGuestMeeting((meeting) => meeting.isFollowing);
  const isEnded = useGuestMeeting((meeting) => meeting.isEnded);
  const isReadAloud = useGuestMeeting(
    ({ settings }) => settings.translationEnabled && settings.ttsEnabled,
  );

  if (rows.length === 0) {
    return (
      <output className="MeetingTranscript-empty">
        {rowCount > 0
          ? texts.noMatch[layout]
          : isEnded
            ? texts.nothingReceived
            : texts.waitingForTranscript}
      </output>
    );
  }
  return (
    <TranscriptList
      ref={follow.content}
      rows={rows}
      notes={noNotes}
      order={order}
      options={options}
      saving={nothingSaving}
      toggleImportant={reading.marks.toggle}
      isFiltered={rows.length < rowCount}
      secondInView={() => follow.secondInView({ isLive: isFollowing, order })}
      isSpoken={isFollowing && !isReadAloud}
      hasMore={false}
      isLoadingMore={false}
      loadMore={loadNothing}
    />
  );
}
