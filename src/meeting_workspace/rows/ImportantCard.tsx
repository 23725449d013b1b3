import './meetingCards.css';
import './meetingRows.css';
import { memo } from 'react';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { speakerName } from '../room/MeetingSpeakers';
import { formatTimeRange } from '../transcript/formatTimeRange';
import type { TranscriptRowOptions } from './TranscriptRowOptions';
import { TranscriptTexts } from './TranscriptTexts';

type ImportantCardProps = {
  row: TranscriptSegment;
  /** `revealKeyOf` must be this place's own. */
  options: TranscriptRowOptions;
  onOpen: (row: TranscriptSegment) => void;
};

/** A starred row beside the transcript, which leads to it. */
export const ImportantCard = memo(function ImportantCard({
  row,
  options,
  onOpen,
}: ImportantCardProps) {
  return (
    <li className="ImportantCard">
      <button type="button" className="ImportantCard-open" onClick={() => onOpen(row)}>
        {speakerName(options.speakerLabels, row.speaker)} ·{' '}
        {options.timeRangeOf?.(row) ?? formatTimeRange(row.start, row.end)}
      </button>
      <TranscriptTexts row={row} options={options} />
    </li>
  );
});
