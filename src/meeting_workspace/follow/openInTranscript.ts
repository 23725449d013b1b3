import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { FollowScroll } from './FollowScroll';

type TranscriptOnScreen = {
  follow: Pick<FollowScroll, 'scrollToSegment'>;
  /** Opens the section or tab with the transcript. */
  show: () => void;
  /** Makes sure that the row is in the list. */
  bring: (row: TranscriptSegment) => Promise<void> | void;
};

/** Opens the transcript at a starred row. */
export function openInTranscript(
  row: TranscriptSegment,
  { follow, show, bring }: TranscriptOnScreen,
): void {
  show();
  follow.scrollToSegment(row, Promise.resolve(bring(row)));
}
