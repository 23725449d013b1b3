import { memo, useId } from 'react';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Star } from '../../foundation/widgets/icons';
import { speakerTone } from '../look/speakerTones';
import { speakerName } from '../room/MeetingSpeakers';
import { formatTimeRange } from '../transcript/formatTimeRange';
import { transcriptRowKey } from '../transcript/segmentKeys';
import { transcriptRowTexts } from './TranscriptRow.texts';
import type { TranscriptRowOptions } from './TranscriptRowOptions';
import { TranscriptTexts } from './TranscriptTexts';

type TranscriptRowProps = {
  row: TranscriptSegment;
  /** The row's number as it is shown, from "01". */
  number: string;
  /** The row's star is on its way to the server. */
  isSaving: boolean;
  options: TranscriptRowOptions;
  toggleImportant: (row: TranscriptSegment) => void;
};

/** A piece of transcript. One that is still being said looks alive and has no star. */
export const TranscriptRow = memo(function TranscriptRow({
  row,
  number,
  isSaving,
  options,
  toggleImportant,
}: TranscriptRowProps) {
  const { layout, language } = options;
  const texts = transcriptRowTexts[language];
  const id = useId();
  const isSpeaking = row.is_final === false;
  const isPhone = layout === 'phone';
  const time = <span>{options.timeRangeOf?.(row) ?? formatTimeRange(row.start, row.end)}</span>;
  return (
    <div
      className="TranscriptRow"
      data-row={transcriptRowKey(row)}
      data-start={row.start}
      data-recording-speaker-tone={speakerTone(row.speaker)}
      data-speaking={isSpeaking || undefined}
    >
      {isSpeaking ? (
        <output className="TranscriptRow-number" aria-label={texts.speaking} title={texts.speaking}>
          {number}
        </output>
      ) : (
        <span className="TranscriptRow-number" title={texts.segment(Number(number))}>
          {number}
        </span>
      )}
      <div className="TranscriptRow-words">
        <div className="TranscriptRow-head">
          {!isPhone && time}
          <span id={`${id}speaker`} className="TranscriptRow-speaker Truncate">
            {speakerName(options.speakerLabels, row.speaker)}
          </span>
          {isPhone && (isSpeaking ? <Transcribing label={texts.transcribing} /> : time)}
          {!isSpeaking && (
            <IconButton
              className="TranscriptRow-star"
              size="small"
              icon={Star}
              label={texts.markImportant}
              // All stars have the same name, so the description tells which row is meant.
              aria-describedby={`${id}speaker ${id}words`}
              aria-pressed={Boolean(row.is_important)}
              busy={isSaving}
              onClick={() => toggleImportant(row)}
            />
          )}
        </div>
        <TranscriptTexts id={`${id}words`} row={row} options={options} />
      </div>
    </div>
  );
});

const Transcribing = ({ label }: { label: string }) => (
  <span className="TranscriptRow-transcribing">
    {label}
    <i aria-hidden />
    <i aria-hidden />
    <i aria-hidden />
  </span>
);
