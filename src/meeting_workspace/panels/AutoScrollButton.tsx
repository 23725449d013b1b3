import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { ArrowDownToLine, ArrowUpToLine, Check } from '../../foundation/widgets/icons';
import type { MeetingLayoutProps } from './layoutProps';

type AutoScrollButtonProps = Pick<MeetingLayoutProps, 'order' | 'follow'>;

/** For a live meeting: keeps its newest words in view, or leads back to them. */
export function AutoScrollButton({ order, follow }: AutoScrollButtonProps) {
  const isTracking = useStore(follow.tracking);
  const toNewest = order === 'newest_first' ? ArrowUpToLine : ArrowDownToLine;
  return (
    <Button
      className="AutoScrollButton"
      size="small"
      icon={isTracking ? Check : toNewest}
      aria-pressed={isTracking}
      onClick={follow.toggle}
    >
      Auto-scroll
    </Button>
  );
}
