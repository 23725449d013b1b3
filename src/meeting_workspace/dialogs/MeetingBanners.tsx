import './MeetingBanners.css';
import { Link } from 'react-router';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Mic, Pause, Play } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { hostNoticeTexts } from '../../meeting_capture/HostRecording';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { errorBanner } from '../desk/problems';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { recordingPageTexts } from '../page/recordingPage.texts';
import { meetingDialogsTexts } from './meetingDialogs.texts';

/** Banners above the transcript: problems of the meeting, and news about it. */
export function MeetingBanners() {
  const { live, facts, rows, problems, running, reloadMeetingDetail } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  const isProviderAway = useStore(live, ({ providerReconnecting }) => providerReconnecting);
  const isAwaitingPress = useStore(live, (heard) => Boolean(heard.isAwaitingPress));
  const hostNotice = useStore(live, (heard) => heard.hostRecordingNotice ?? null);
  const isHeldElsewhere = useStore(facts, (known) => known.isHeldElsewhere);
  const canTakeOver = useStore(facts, (known) => known.canTakeOver);
  const found = useStore(problems);
  // An empty transcript has a button of its own to try again.
  const hasRows = useStore(rows.timeline, ({ length }) => length > 0);
  const canRetry = hasRows && found.load !== null;
  const error = errorBanner(found, language);
  return (
    <>
      {isProviderAway && (
        <Notice tone="warning" busy className="MeetingBanner">
          {texts.reconnecting}
        </Notice>
      )}
      {isHeldElsewhere && (
        <Notice
          tone="info"
          icon={Mic}
          className="MeetingBanner"
          action={{ label: texts.takeOver, onClick: running.takeOver, disabled: !canTakeOver }}
        >
          {texts.heldElsewhere}
        </Notice>
      )}
      {isAwaitingPress && (
        <Notice tone="warning" icon={Mic} className="MeetingBanner">
          {texts.pressAnywhere}
        </Notice>
      )}
      {hostNotice && (
        <Notice
          tone="success"
          icon={hostNotice === 'paused' ? Pause : Play}
          className="MeetingBanner"
        >
          {hostNoticeTexts[language][hostNotice]}
        </Notice>
      )}
      {error && (
        <Notice
          tone="error"
          className="MeetingBanner"
          {...(canRetry && {
            action: {
              label: recordingPageTexts[language].retry,
              onClick: () => void reloadMeetingDetail(),
            },
          })}
        >
          {error.text}
          {error.helpHref && (
            <>
              {' '}
              <Link to={error.helpHref}>{meetingScreenTexts[language].howToFix}</Link>
            </>
          )}
        </Notice>
      )}
    </>
  );
}
