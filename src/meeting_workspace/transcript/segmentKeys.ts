import type { TranscriptSegment } from '../../foundation/records/transcript';

type Spoken = Pick<TranscriptSegment, 'speaker' | 'text'> &
  Partial<Pick<TranscriptSegment, 'start' | 'end'>>;

const tenths = (seconds: number | undefined) => Math.round((seconds || 0) * 10);

/** What speakers without a name are called. */
export const speakerOf = ({ speaker }: Pick<TranscriptSegment, 'speaker'>): string =>
  speaker?.trim() || 'Speaker';

/** Two pieces with equal keys are the same piece, one heard live and one stored. */
export const transcriptSegmentKey = ({ speaker, text, start, end }: Spoken): string =>
  [speaker?.trim() ?? '', text?.trim() ?? '', tenths(start), tenths(end)].join('|');

/** Tells the rows of one list apart. */
export function transcriptRowKey(
  row: Pick<TranscriptSegment, 'id' | 'sequence' | 'speaker' | 'start'>,
): string {
  if (row.id) return `id-${row.id}`;
  return row.sequence >= 0 ? `seq-${row.sequence}` : `${speakerOf(row)}-${tenths(row.start)}`;
}
