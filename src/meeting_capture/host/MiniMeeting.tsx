import { useState } from 'react';
import type {
  ActiveMeetingSummary,
  RecordingSessionState,
} from '../../foundation/meeting/activeMeeting';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Mic, X } from '../../foundation/widgets/icons';
import { markAround } from '../../foundation/widgets/markAround';
import { joinRequestTexts } from '../joinRequest.texts';
import type { ActiveMeetingHost, HostState } from './ActiveMeetingHost';
import { tailExcerpt } from './tailExcerpt';

/** The card's own texts are the same in every language. */
const stateLabels: Record<RecordingSessionState | 'waiting', string> = {
  idle: 'Ready',
  connecting: 'Connecting',
  recording: 'Recording',
  paused: 'Paused',
  waiting: 'Waiting',
  finalizing: 'Saving',
  done: 'Done',
};

const shownMeeting = ({ hosted, activeMeeting, isDismissed }: HostState) =>
  hosted && !hosted.isVisible && !isDismissed && activeMeeting?.state !== 'done'
    ? activeMeeting
    : null;

const markPage = markAround(':root', 'data-mini-meeting');

/** The card of a meeting that goes on out of sight; a press on it leads back there. */
export function MiniMeeting({ host }: { host: ActiveMeetingHost }) {
  const meeting = useStore(host.state, shownMeeting);
  const { language } = useLanguage();
  if (!meeting) return null;
  const state = meeting.isWaiting ? 'waiting' : meeting.state;
  return (
    <div ref={markPage} className="MiniMeeting" data-state={state}>
      <button
        type="button"
        className="MiniMeeting-open"
        aria-label="Mở lại cuộc họp"
        onClick={host.expandMeetingWorkspace}
      >
        <span className="IconTile MiniMeeting-mark">
          <Mic size={18} aria-hidden />
        </span>
        <span className="MiniMeeting-state">{stateLabels[state]}</span>
        <span className="MiniMeeting-name Truncate">{meeting.recordingName}</span>
        <LatestWords meeting={meeting} />
      </button>
      <output className="MiniMeeting-guest">
        {meeting.isGuestWaiting && joinRequestTexts[language]}
      </output>
      <IconButton
        size="small"
        icon={X}
        label="Đóng thông báo cuộc họp"
        title="Đóng"
        onClick={host.dismiss}
      />
    </div>
  );
}

function LatestWords({ meeting }: { meeting: ActiveMeetingSummary }) {
  const { latestSpeaker: speaker, latestText, latestTranslationText } = meeting;
  // A translation comes after its sentence; without a line kept for it the card would jump each time.
  const [isTranslated, setTranslated] = useState(false);
  if (latestTranslationText && !isTranslated) setTranslated(true);
  return (
    <>
      <span className="TailLine">
        {speaker && <b>{`${speaker}: `}</b>}
        <span>
          <bdi>{tailExcerpt(latestText, 64) || 'Đang chờ transcript mới...'}</bdi>
        </span>
      </span>
      {isTranslated && (
        <span className="TailLine">
          <span>
            <bdi>{tailExcerpt(latestTranslationText, 80)}</bdi>
          </span>
        </span>
      )}
    </>
  );
}
