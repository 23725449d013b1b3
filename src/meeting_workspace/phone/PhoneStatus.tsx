import { formatElapsed } from '../../foundation/format/formatElapsed';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Clock } from '../../foundation/widgets/icons';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { useMeetingStateLabel } from '../desk/useMeetingStateLabel';
import { LevelBars } from './LevelBars';
import { phoneMeetingTexts } from './phoneMeeting.texts';

/** What the meeting is doing, and for how long. Its host also sees how loud the microphone is. */
export function PhoneStatus() {
  const isSessionLive = useStore(useMeetingDesk().facts, (facts) => facts.isSessionLive);
  return isSessionLive ? <OwnSession /> : <OtherState />;
}

function OwnSession() {
  const { live } = useMeetingDesk();
  const texts = phoneMeetingTexts[useLanguage().language];
  const isPaused = useStore(live, ({ state }) => state === 'paused');
  return (
    <div className="PhoneMeeting-status" data-live={isPaused ? 'paused' : 'recording'}>
      <LevelBars />
      <span>{isPaused ? texts.paused : texts.recording}</span>
      <MeetingClock />
    </div>
  );
}

const OtherState = () => (
  <div className="PhoneMeeting-status">
    <span className="PhoneMeeting-dot" />
    <span>{useMeetingStateLabel()}</span>
    <MeetingClock />
  </div>
);

function MeetingClock() {
  const seconds = useStore(useMeetingDesk().elapsedSeconds);
  return (
    <span className="PhoneMeeting-clock">
      <Clock size={16} aria-hidden />
      <span>{formatElapsed(seconds)}</span>
    </span>
  );
}
