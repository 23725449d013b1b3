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
  /** What `FollowScroll` watches. */
  ref?: Ref<HTMLDivElement>;
  /** Oldest first, whatever the order. */
  rows: readonly TranscriptSegment[];
  /** How many come before them that are not to be drawn yet. */
  above?: number;
  notes: NotePlacement;
  /** A search or speaker filter applies. */
  isFiltered: boolean;
  /** What the reader sees is drawn first. See `FollowScroll`. */
  secondInView: () => number;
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
      {/* Half a sentence would be read again with every word. */}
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
