import './ListSkeleton.css';
import { Skeleton } from '../Skeleton';

const bars = ['66.7%', '100%', '80%'];

/** Stands in for a list that loads for the first time. */
export function ListSkeleton({ rows = 4 }: { rows?: number }) {
  return (
    <div className="ListSkeleton" aria-busy="true">
      <Skeleton rows={rows} bars={bars} />
    </div>
  );
}
