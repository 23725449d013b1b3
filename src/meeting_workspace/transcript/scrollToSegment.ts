import type { TranscriptSegment } from '../../foundation/records/transcript';
import { transcriptRowKey } from './segmentKeys';

/** Leads to a row of the transcript, from another panel. Nothing happens when it is not in the list. */
export function scrollToSegment(row: TranscriptSegment, screen: ParentNode = document): void {
  // Each row carries its key.
  const element = screen.querySelector(`[data-row="${CSS.escape(transcriptRowKey(row))}"]`);
  element?.scrollIntoView({ behavior: 'smooth', block: 'center' });
}
