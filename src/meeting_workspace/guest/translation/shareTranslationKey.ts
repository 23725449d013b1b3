import type { TranscriptSegment } from '../../../foundation/records/transcript';
import { speakerOf } from '../../transcript/segmentKeys';

type Said = Pick<TranscriptSegment, 'id' | 'speaker' | 'start' | 'text'>;

export const shareSegmentIdentity = (segment: Said): string =>
  segment.id || `${speakerOf(segment)}|${Math.round((segment.start || 0) * 10)}`;

/** The key of a translation. It has the text, so that a corrected sentence is translated anew. */
export const shareTranslationKey = (segment: Said, target: string): string =>
  `${shareSegmentIdentity(segment)}|${target}|${segment.text.trim()}`;
