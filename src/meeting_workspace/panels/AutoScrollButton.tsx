import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { ArrowDownToLine, ArrowUpToLine, Check } from '../../foundation/widgets/icons';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { MeetingLayoutProps } from './layoutProps';

type AutoScrollButtonProps = Pick<MeetingLayoutProps, 'order' | 'follow'>;

/** While a meeting is live: keeps its newest words in view, or leads back to them. */
export function AutoScrollButton({ order, follow }: AutoScrollButtonProps) {
  const isLive = useStore(useMeetingDesk().facts, (facts) => facts.isLive);
  const isTracking = useStore(follow.tracking);
  const toNewest = order === 'newest_first' ? ArrowUpToLine : ArrowDownToLine;
  if (!isLive) return null;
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
