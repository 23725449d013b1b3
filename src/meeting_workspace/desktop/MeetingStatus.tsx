import { formatElapsed } from '../../foundation/format/formatElapsed';
import type { Recording } from '../../foundation/records/recording';
import { useStore } from '../../foundation/stores/Store';
import type { MeetingFacts } from '../desk/meetingFacts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { useMeetingStateLabel } from '../desk/useMeetingStateLabel';
import { type StatusDotLook, StatusWords } from '../panels/StatusWords';

/** What the meeting is doing: a dot, the clock while it runs, and a word or two. */
export function MeetingStatus() {
  const desk = useMeetingDesk();
  const recording = useStore(desk.record);
  const facts = useStore(desk.facts);
  const label = useMeetingStateLabel();
  return (
    <StatusWords label={label} look={dotLook(facts, recording)}>
      {facts.isLive && <MeetingClock />}
    </StatusWords>
  );
}

function dotLook(facts: MeetingFacts, recording: Recording | null): StatusDotLook {
  if (facts.isWaiting) return { 'data-hue': 'amber' };
  if (facts.isLive) return { 'data-motion': 'live' };
  if (facts.isFileInWork) return { 'data-hue': 'amber', 'data-motion': 'working' };
  return { 'data-hue': recording?.status === 'done' ? 'violet' : 'slate' };
}

const MeetingClock = () => <b>{formatElapsed(useStore(useMeetingDesk().elapsedSeconds))}</b>;
