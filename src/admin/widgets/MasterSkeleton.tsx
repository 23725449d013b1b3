/*
 * Holds a list's place while it loads, five rows by default.
 */
import { Skeleton } from '../../foundation/widgets/Skeleton';

const blocks = ['32%', '16%', '14%', '20%'];

export const MasterSkeleton = ({ rows = 5 }: { rows?: number }) => (
  <Skeleton className="MasterSkeleton" rows={rows} bars={blocks} />
);
