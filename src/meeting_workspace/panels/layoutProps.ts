import type { FollowScroll } from '../follow/FollowScroll';
import type { TranscriptOrder } from '../look/transcriptOrder';

/** What both layouts get from the screen above them, so that it survives a change of layout. */
export type MeetingLayoutProps = {
  order: TranscriptOrder;
  follow: FollowScroll;
  openDisplaySettings: () => void;
};
