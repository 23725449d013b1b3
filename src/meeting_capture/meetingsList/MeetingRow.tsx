import { memo } from 'react';
import { ChevronRight } from '../../foundation/widgets/icons';
import { Spinner } from '../../foundation/widgets/Spinner';
import { type MeetingBadgeKey, meetingBadges } from '../../foundation/meeting/meetingBadge';

/** One meeting in the words of the reader's language. */
export type MeetingListEntry = {
  id: string;
  name: string;
  status: MeetingBadgeKey;
  statusLabel: string;
  /** The day it was held on; meetings that follow each other under one label stand together. */
  groupLabel: string;
  timeLabel: string;
  /** Empty for a meeting without a duration. */
  durationLabel: string;
};

type MeetingRowProps = MeetingListEntry & { onOpen: (id: string) => void };

/** Gets its texts one by one: while the list around it changes, a row that says the same isn't drawn. */
export const MeetingRow = memo(function MeetingRow({
  id,
  name,
  status,
  statusLabel,
  timeLabel,
  durationLabel,
  onOpen,
}: MeetingRowProps) {
  const { hue, icon: Icon, spin } = meetingBadges[status];
  return (
    <li className="MeetingRow" data-hue={hue}>
      <button type="button" className="MeetingRow-button" onClick={() => onOpen(id)}>
        <span className="IconTile MeetingRow-icon">
          {spin ? <Spinner size={16} /> : <Icon size={18} aria-hidden />}
        </span>
        <span className="MeetingRow-lines">
          <span className="MeetingRow-name">{name}</span>
          <span className="MeetingRow-state">
            <b>{statusLabel}</b>
            {durationLabel && <span>{` · ${durationLabel}`}</span>}
          </span>
        </span>
        <span className="MeetingRow-time">{timeLabel}</span>
        <ChevronRight size={18} aria-hidden />
      </button>
    </li>
  );
});
