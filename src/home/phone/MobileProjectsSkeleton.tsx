import { Skeleton } from '../../foundation/widgets/Skeleton';

const threeLines = ['60%', '75%', '45%'];

/** Grey cards in the place of those that are still on their way. */
export function MobileProjectsSkeleton({ count = 5, label }: { count?: number; label: string }) {
  return (
    <ul className="ProjectCards MobileProjectCards" aria-busy aria-label={label}>
      {Array.from({ length: count }, (_, position) => (
        <li key={position} className="Panel MobileProjectCard">
          <span className="IconTile MobileProjectCard-icon" />
          <Skeleton className="MobileProjectCard-lines" bars={threeLines} />
        </li>
      ))}
    </ul>
  );
}
