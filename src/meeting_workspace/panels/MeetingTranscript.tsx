import { useCallback, useEffect, useState } from 'react';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { useStore } from '../../foundation/stores/Store';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { FollowScroll } from '../follow/FollowScroll';
import type { TranscriptOrder } from '../look/transcriptOrder';
import { inBlocks } from '../rows/rowBlocks';
import { NearEnd } from '../rows/NearEnd';
import { TranscriptList } from '../rows/TranscriptList';
import { isFiltering } from '../transcript/Transcript';
import { EmptyTranscript } from './EmptyTranscript';
import type { PanelLayout } from './PanelHeading';
import { useRowOptions } from './useRowOptions';

type MeetingTranscriptProps = {
  layout: PanelLayout;
  order: TranscriptOrder;
  /** Moves the scroller around the rows. */
  follow: FollowScroll;
};

/** The rows of the meeting, or why there are none. */
export function MeetingTranscript({ layout, order, follow }: MeetingTranscriptProps) {
  const { rows, transcript, marks, facts } = useMeetingDesk();
  const visible = useStore(rows.visible);
  const isBegun = useBeginning(visible.length);
  const notes = useStore(rows.notePlacement);
  const { rows: held, hasMore, isLoadingMore } = useStore(transcript.state);
  const isFiltered = useStore(transcript.filter, isFiltering);
  const saving = useStore(marks.saving);
  const isLive = useStore(facts, (known) => known.isLive);
  const secondInView = () => follow.secondInView({ isLive, order });
  const options = useRowOptions(layout, 'transcript');
  // Memoised: a new function would draw every row again.
  const toggleImportant = useCallback(
    (row: TranscriptSegment) => void marks.toggleImportant(row),
    [marks],
  );

  const loadMore = () => void transcript.loadMoreTranscript();

  if (visible.length === 0) {
    return (
      <EmptyTranscript layout={layout} isFiltered={isFiltered}>
        {hasMore && <NearEnd rows={held} isLoading={isLoadingMore} onReach={loadMore} />}
      </EmptyTranscript>
    );
  }
  const first = isBegun ? positionAt(visible, secondInView()) : 0;
  const above = isBegun ? startOfBlock(visible, first) : 0;
  return (
    <TranscriptList
      ref={follow.content}
      rows={isBegun ? visible.slice(above, first + firstCount) : visible}
      above={above}
      notes={notes}
      order={order}
      options={options}
      saving={saving}
      toggleImportant={toggleImportant}
      isFiltered={isFiltered}
      secondInView={secondInView}
      isSpoken={isLive}
      hasMore={hasMore && !isBegun}
      isLoadingMore={isLoadingMore}
      loadMore={loadMore}
    />
  );
}

/** How many rows are drawn at first: they fill more than a screen. */
const firstCount = 12;

/** The position of the first row that the reader sees. */
function positionAt(rows: readonly TranscriptSegment[], second: number): number {
  const next = rows.findIndex(({ end }) => end >= second);
  return next < 0 ? Math.max(0, rows.length - firstCount) : next;
}

/** Where a row's block begins: rows that join it later, above those drawn, would push them. */
const startOfBlock = (rows: readonly TranscriptSegment[], position: number): number =>
  inBlocks(rows).findLast(({ firstPosition }) => firstPosition <= position)?.firstPosition ?? 0;

/** True while a meeting opens: the rows that the reader sees are drawn before the others. */
function useBeginning(rowCount: number): boolean {
  const isLoading = useStore(useMeetingDesk().isLoading);
  const [isOpening, setOpening] = useState(isLoading);
  // There is nothing to draw later: what is said from now on joins the rows on screen.
  if (isOpening && !isLoading && rowCount <= firstCount) setOpening(false);
  const isBegun = isOpening && rowCount > firstCount;
  useEffect(() => {
    if (!isBegun) return;
    let timer = 0;
    const frame = requestAnimationFrame(() => {
      // A frame's callback runs before the paint, so the timer waits until that is done.
      timer = window.setTimeout(() => setOpening(false));
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [isBegun]);
  return isBegun;
}
