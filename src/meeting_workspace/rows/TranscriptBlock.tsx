import { type CSSProperties, Fragment, memo, useState } from 'react';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { formatSegmentNumber } from '../look/formatSegmentNumber';
import { orderTranscriptItems, type TranscriptOrder } from '../look/transcriptOrder';
import type { NotePlacement } from '../transcript/notePlacement';
import { transcriptRowKey } from '../transcript/segmentKeys';
import { InlineNoteList } from './InlineNoteList';
import type { RowBlock } from './rowBlocks';
import { TranscriptRow } from './TranscriptRow';
import type { TranscriptRowOptions } from './TranscriptRowOptions';

export type SharedByBlocks = {
  order: TranscriptOrder;
  notes: NotePlacement['rows'];
  /** The stored rows whose star is on its way to the server, by sequence. */
  saving: ReadonlySet<number>;
  options: TranscriptRowOptions;
  toggleImportant: (row: TranscriptSegment) => void;
};

type TranscriptBlockProps = SharedByBlocks & {
  block: RowBlock;
  /** Whether the rows of the block are drawn. If not, it only keeps their room free. */
  isDrawn: boolean;
};

function isSameBlock(one: TranscriptBlockProps, other: TranscriptBlockProps): boolean {
  const { block, ...shared } = one;
  const { block: otherBlock, ...otherShared } = other;
  const names = Object.keys(shared) as (keyof typeof shared)[];
  return (
    names.every((name) => shared[name] === otherShared[name]) &&
    block.firstPosition === otherBlock.firstPosition &&
    block.rows.length === otherBlock.rows.length &&
    block.rows.every((row, index) => row === otherBlock.rows[index])
  );
}

export const TranscriptBlock = memo(function TranscriptBlock({
  block,
  isDrawn,
  order,
  notes,
  saving,
  options,
  toggleImportant,
}: TranscriptBlockProps) {
  // Kept from the first time: the browser would lose the row in view with another guess.
  const [guessedRows] = useState(block.rows.length);
  const drawn = isDrawn ? block.rows : [];
  const rows = drawn.map((row, index) => {
    const key = transcriptRowKey(row);
    const { before, after } = notes.get(key) ?? {};
    const isTurned = order === 'newest_first';
    return (
      <Fragment key={key}>
        <InlineNoteList notes={isTurned ? after : before} language={options.language} />
        <TranscriptRow
          row={row}
          number={formatSegmentNumber(row.sequence, block.firstPosition + index)}
          isSaving={saving.has(row.sequence)}
          options={options}
          toggleImportant={toggleImportant}
        />
        <InlineNoteList notes={isTurned ? before : after} language={options.language} />
      </Fragment>
    );
  });
  return (
    // React's type lacks the variables of a style sheet.
    <div className="TranscriptBlock" style={{ '--rows': guessedRows } as CSSProperties}>
      {orderTranscriptItems(rows, order)}
    </div>
  );
}, isSameBlock);
