import type { FollowScroll } from '../follow/FollowScroll';
import type { TranscriptOrder } from '../look/transcriptOrder';

/** What phone and desktop share beyond the desk: it survives a change between them. */
export type MeetingLayoutProps = {
  order: TranscriptOrder;
  follow: FollowScroll;
  openDisplaySettings: () => void;
};
