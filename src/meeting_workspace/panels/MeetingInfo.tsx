import './meetingPanels.css';
import type { MeetingInfoRow } from '../desk/shownValues';

export const MeetingInfo = ({ rows }: { rows: readonly MeetingInfoRow[] }) => (
  <dl className="MeetingInfo">
    {rows.map(({ icon: Icon, label, value }) => (
      <div key={label} className="MeetingInfo-row">
        <Icon size={16} aria-hidden />
        <dt>{label}</dt>
        <dd className="MeetingInfo-value" title={value}>
          {value}
        </dd>
      </div>
    ))}
  </dl>
);
