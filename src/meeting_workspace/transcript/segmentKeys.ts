import type { TranscriptSegment } from '../../foundation/records/transcript';

type Said = Pick<TranscriptSegment, 'text'> & Partial<Pick<TranscriptSegment, 'start' | 'end'>>;
type Speaker = { speaker?: string | null };

const tenths = (seconds: number | undefined) => Math.round((seconds || 0) * 10);

/** The name of a speaker; "Speaker" for one without. */
export const speakerOf = ({ speaker }: Speaker): string => speaker?.trim() || 'Speaker';

const spokenKeys = new WeakMap<Said, string>();

/**
 * The key of what was said, and when. Not of who said it, which may be corrected later. Cached,
 * since a long meeting is compared with each new sentence.
 */
export function spokenKey(piece: Said): string {
  const held = spokenKeys.get(piece);
  if (held !== undefined) return held;
  const key = `${piece.text?.trim() ?? ''}|${tenths(piece.start)}|${tenths(piece.end)}`;
  spokenKeys.set(piece, key);
  return key;
}

/** Whether the same was said at the same time. Makes no keys, as thousands are compared at once. */
export const isSaidAlike = (one: Said, other: Said): boolean =>
  (one.text?.trim() ?? '') === (other.text?.trim() ?? '') &&
  tenths(one.start) === tenths(other.start) &&
  tenths(one.end) === tenths(other.end);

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
