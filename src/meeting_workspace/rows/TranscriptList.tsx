import './meetingRows.css';
import { type Ref, startTransition, useEffect, useState } from 'react';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { Spinner } from '../../foundation/widgets/Spinner';
import { orderTranscriptItems } from '../look/transcriptOrder';
import type { NotePlacement } from '../transcript/notePlacement';
import { InlineNoteList } from './InlineNoteList';
import { NearEnd } from './NearEnd';
import { inBlocks } from './rowBlocks';
import { SpokenWords } from './SpokenWords';
import { type SharedByBlocks, TranscriptBlock } from './TranscriptBlock';

type TranscriptListProps = Omit<SharedByBlocks, 'notes'> & {
  /** What `FollowScroll` watches. */
  ref?: Ref<HTMLDivElement>;
  /** Oldest first, whatever the order. */
  rows: readonly TranscriptSegment[];
  notes: NotePlacement;
  /** A search or speaker filter applies. */
  isFiltered: boolean;
  /** The reader sees the newest rows first, so that the others can be drawn a little later. */
  opensAtNewest: boolean;
  /** Screen readers hear what is said. Not while a translation is read aloud. */
  isSpoken: boolean;
  hasMore: boolean;
  isLoadingMore: boolean;
  loadMore: () => void;
};

/** The rows of a transcript, with the notes between them. The scroller around it is the screen's. */
export function TranscriptList({
  ref,
  rows,
  notes,
  isFiltered,
  opensAtNewest,
  isSpoken,
  hasMore,
  isLoadingMore,
  loadMore,
  ...shared
}: TranscriptListProps) {
  const { order, options } = shared;
  const blocks = inBlocks(rows);
  const drawnCount = useDrawnCount(blocks.length, opensAtNewest);
  const drawnBlocks = blocks.map((block, index) => (
    <TranscriptBlock
      key={block.id}
      {...shared}
      block={block}
      notes={notes.rows}
      isDrawn={index >= blocks.length - drawnCount}
    />
  ));
  return (
    <div ref={ref} className="TranscriptList" aria-busy={isLoadingMore || undefined}>
      {isLoadingMore && order === 'newest_last' && <LoadingMark />}
      {!isFiltered && <InlineNoteList notes={notes.standalone} language={options.language} />}
      {/* Half a sentence would be read again with every word. */}
      <div role="log" aria-live="off">
        {orderTranscriptItems(drawnBlocks, order)}
      </div>
      {isSpoken && <SpokenWords rows={rows} speakerLabels={options.speakerLabels} />}
      {isLoadingMore && order === 'newest_first' && <LoadingMark />}
      {hasMore && <NearEnd rows={rows} isLoading={isLoadingMore} onReach={loadMore} />}
    </div>
  );
}

const LoadingMark = () => (
  <div className="TranscriptList-loading">
    <Spinner />
  </div>
);

/** The blocks next to the newest row, a few with the list itself. */
const firstCount = 2;
const stepCount = 4;
const stepMs = 16;

/** How many blocks are drawn, counted from the newest one: hours of talk take their time. */
function useDrawnCount(count: number, opensAtNewest: boolean): number {
  const [drawn, setDrawn] = useState(opensAtNewest ? firstCount : Infinity);
  useEffect(() => {
    if (drawn === Infinity) return;
    const next = drawn + stepCount;
    const timer = setTimeout(
      () => startTransition(() => setDrawn(next < count ? next : Infinity)),
      stepMs,
    );
    return () => clearTimeout(timer);
  }, [drawn, count]);
  return drawn;
}
