import type { TranscriptSegment } from '../../foundation/records/transcript';

type Said = Pick<TranscriptSegment, 'text'> & Partial<Pick<TranscriptSegment, 'start' | 'end'>>;
type Speaker = { speaker?: string | null };

const tenths = (seconds: number | undefined) => Math.round((seconds || 0) * 10);

/** What speakers without a name are called. */
export const speakerOf = ({ speaker }: Speaker): string => speaker?.trim() || 'Speaker';

/** What was said, and when. Who said it may be corrected later. */
export const spokenKey = ({ text, start, end }: Said): string =>
  `${text?.trim() ?? ''}|${tenths(start)}|${tenths(end)}`;

/** Two pieces with equal keys are the same piece, one heard live and one stored. */
export const transcriptSegmentKey = (piece: Said & Speaker): string =>
  `${piece.speaker?.trim() ?? ''}|${spokenKey(piece)}`;

/** Tells the rows of one list apart. */
export function transcriptRowKey(
  row: Pick<TranscriptSegment, 'id' | 'sequence' | 'speaker' | 'start'>,
): string {
  if (row.id) return `id-${row.id}`;
  return row.sequence >= 0 ? `seq-${row.sequence}` : `${speakerOf(row)}-${tenths(row.start)}`;
}
