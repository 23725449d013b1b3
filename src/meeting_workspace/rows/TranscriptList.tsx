import './meetingRows.css';
import type { Ref } from 'react';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { Spinner } from '../../foundation/widgets/Spinner';
import { orderTranscriptItems } from '../look/transcriptOrder';
import type { NotePlacement } from '../transcript/notePlacement';
import { InlineNoteList } from './InlineNoteList';
import { NearEnd } from './NearEnd';
import { SpokenWords } from './SpokenWords';
import { type SharedByBlocks, TranscriptBlock } from './TranscriptBlock';
import { useDrawnBlocks } from './useDrawnBlocks';

type TranscriptListProps = Omit<SharedByBlocks, 'notes'> & {
  /** The element whose size `FollowScroll` watches. */
  ref?: Ref<HTMLDivElement>;
  /** Oldest first, whatever the order. */
  rows: readonly TranscriptSegment[];
  /** How many rows come before these, and are not to be drawn yet. */
  above?: number;
  notes: NotePlacement;
  /** True while a search or speaker filter applies. */
  isFiltered: boolean;
  /** The second of the meeting that the reader sees, see `FollowScroll`: it is drawn first. */
  secondInView: () => number;
  /** Whether screen readers hear what is said; not while a translation is read aloud. */
  isSpoken: boolean;
  hasMore: boolean;
  isLoadingMore: boolean;
  loadMore: () => void;
};

/** The rows of a transcript, with the notes between them. The scroller around it is the screen's. */
export function TranscriptList({
  ref,
  rows,
  above,
  notes,
  isFiltered,
  secondInView,
  isSpoken,
  hasMore,
  isLoadingMore,
  loadMore,
  ...shared
}: TranscriptListProps) {
  const { order, options } = shared;
  const blocks = useDrawnBlocks(rows, { above, secondInView }).map(({ isDrawn, ...block }) => (
    <TranscriptBlock
      key={block.id}
      {...shared}
      block={block}
      notes={notes.rows}
      isDrawn={isDrawn}
    />
  ));
  return (
    <div ref={ref} className="TranscriptList" aria-busy={isLoadingMore || undefined}>
      {isLoadingMore && order === 'newest_last' && <LoadingMark />}
      {!isFiltered && <InlineNoteList notes={notes.standalone} language={options.language} />}
      {/* Screen readers would repeat half a sentence with every word; `SpokenWords` speaks. */}
      <div role="log" aria-live="off">
        {orderTranscriptItems(blocks, order)}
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
