import { formatElapsed } from '../../foundation/format/formatElapsed';
import type { Recording } from '../../foundation/records/recording';
import { useStore } from '../../foundation/stores/Store';
import type { MeetingFacts } from '../desk/meetingFacts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { useMeetingStateLabel } from '../desk/useMeetingStateLabel';

/** What the meeting is doing: a dot, the clock while it runs, and a word or two. */
export function MeetingStatus() {
  const desk = useMeetingDesk();
  const recording = useStore(desk.record);
  const facts = useStore(desk.facts);
  const label = useMeetingStateLabel();
  return (
    <div className="MeetingStatus">
      <span
        className="StatusDot"
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- There is no picture to load.
        role="img"
        aria-label={label}
        title={label}
        {...dotLook(facts, recording)}
      />
      {facts.isLive && (
        <>
          <MeetingClock />
          <span aria-hidden>•</span>
        </>
      )}
      <span className="Truncate">{label}</span>
    </div>
  );
}

function dotLook(facts: MeetingFacts, recording: Recording | null) {
  if (facts.isWaiting) return { 'data-hue': 'amber' };
  if (facts.isLive) return { 'data-motion': 'live' };
  if (facts.isFileInWork) return { 'data-hue': 'amber', 'data-motion': 'working' };
  return { 'data-hue': recording?.status === 'done' ? 'violet' : 'slate' };
}

const MeetingClock = () => <b>{formatElapsed(useStore(useMeetingDesk().elapsedSeconds))}</b>;
