import { Skeleton } from '../../foundation/widgets/Skeleton';

/** A day with four meetings, as high as real ones. */
export function MeetingRowsSkeleton({ label }: { label: string }) {
  return (
    <div className="MeetingGroup">
      <Skeleton className="MeetingGroup-title" bars={['4rem']} />
      <ul className="Panel MeetingGroup-rows" aria-busy aria-label={label}>
        {Array.from({ length: 4 }, (_, row) => (
          <li key={row} className="MeetingRow">
            <div className="MeetingRow-button">
              <span className="IconTile MeetingRow-icon" />
              <Skeleton className="MeetingRow-lines" />
            </div>
          </li>
        ))}
      </ul>
    </div>
  );
}
