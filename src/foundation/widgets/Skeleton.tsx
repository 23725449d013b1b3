import { classNames } from './classNames';

type SkeletonProps = {
  rows?: number;
  /** The widths of the grey bars in each row, such as "60%". */
  bars?: readonly string[];
  className?: string;
};

const twoLines = ['60%', '40%'];

/** Grey bars where rows will stand. For the first load only: a reload keeps the rows on screen. */
export function Skeleton({ rows = 1, bars = twoLines, className }: SkeletonProps) {
  return (
    <div className={classNames('Skeleton', className)} aria-hidden>
      {Array.from({ length: rows }, (_, row) => (
        <div key={row} className="Skeleton-row">
          {bars.map((width, bar) => (
            <span key={bar} className="Skeleton-bar" style={{ width }} />
          ))}
        </div>
      ))}
    </div>
  );
}
