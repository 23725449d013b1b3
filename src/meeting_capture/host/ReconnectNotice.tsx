import { useLocation } from 'react-router';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { recordingDetailHref } from '../../foundation/navigation/routes';
import { useRouter } from '../../foundation/navigation/useRouter';
import { useStore } from '../../foundation/stores/Store';
import { markAround } from '../../foundation/widgets/markAround';
import { Notice } from '../../foundation/widgets/Notice';
import type { ActiveMeetingHost } from './ActiveMeetingHost';
import { reconnectNoticeTexts } from './reconnectNotice.texts';

const markPage = markAround(':root', 'data-reconnect-notice');

/** Offers to go on with a meeting that was interrupted. */
export function ReconnectNotice({ host }: { host: ActiveMeetingHost }) {
  const meeting = useStore(host.reconnect.candidate);
  const isDismissed = useStore(host.state, (state) => state.isDismissed);
  const texts = reconnectNoticeTexts[useLanguage().language];
  const router = useRouter();
  const { pathname, search } = useLocation();
  if (!meeting || isDismissed) return null;
  const meetingHref = recordingDetailHref(meeting.id);
  // The meeting's own page says how it stands, and needs no notice.
  if (pathname + search === meetingHref) return null;
  return (
    <Notice
      ref={markPage}
      tone="warning"
      className="ReconnectNotice"
      action={{ label: texts.continue, onClick: () => router.push(meetingHref) }}
      dismiss={{ label: texts.dismiss, onClick: host.dismiss }}
    >
      <b>{texts.message}</b>
      <span className="ReconnectNotice-name Truncate">{meeting.name}</span>
    </Notice>
  );
}
