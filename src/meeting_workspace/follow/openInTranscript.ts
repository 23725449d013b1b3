import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { FollowScroll } from './FollowScroll';

const scrollDelayMs = 120;

/** From another section of a phone to a row: the transcript has to stand before it can scroll. */
export function openInTranscript(
  row: TranscriptSegment,
  tab: { set: (tab: 'transcript') => void },
  follow: FollowScroll,
): void {
  tab.set('transcript');
  setTimeout(() => follow.scrollToSegment(row), scrollDelayMs);
}
