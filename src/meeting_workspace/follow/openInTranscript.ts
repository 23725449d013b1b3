import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { FollowScroll } from './FollowScroll';

type TranscriptOnScreen = {
  follow: Pick<FollowScroll, 'scrollToSegment'>;
  /** Opens the section or tab that has it. */
  show: () => void;
  /** Sees to it that the row is in the list. */
  bring: (row: TranscriptSegment) => Promise<void> | void;
};

/** From a starred row to its place in the transcript, wherever that is by now. */
export function openInTranscript(
  row: TranscriptSegment,
  { follow, show, bring }: TranscriptOnScreen,
): void {
  show();
  follow.scrollToSegment(row, Promise.resolve(bring(row)));
}
