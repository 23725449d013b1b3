import '../panels/meetingPanels.css';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import { useStore } from '../../foundation/stores/Store';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { leaveTopLayer } from '../../foundation/widgets/dialogs/overlayLayers';
import { Button } from '../../foundation/widgets/Button';
import { IconButton } from '../../foundation/widgets/IconButton';
import { X } from '../../foundation/widgets/icons';
import { Toast } from '../../foundation/widgets/Toast';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { joinRequestTexts } from '../../meeting_capture/joinRequest.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { meetingDialogsTexts } from './meetingDialogs.texts';

/** Tells the host that a guest waits to be let into the running meeting. */
export function JoinRequestNotice({ participant }: { participant: MeetingParticipant }) {
  const { joinRequests, tab } = useMeetingDesk();
  const count = useStore(joinRequests.waiting, ({ length }) => length);
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  const name = participant.display_name || '?';

  function showParticipants() {
    leaveTopLayer();
    tab.set('participants');
    joinRequests.dismiss();
  }

  return (
    <Toast
      tone="info"
      aboveDialogs
      badge={<UserAvatar name={name} avatarUrl={participant.avatar_url} />}
    >
      <div className="JoinRequest">
        <b>{joinRequestTexts[language]}</b>
        <IconButton
          size="small"
          icon={X}
          label={texts.dismissNotification}
          onClick={joinRequests.dismiss}
        />
        <p className="JoinRequest-text">
          <b>{participant.display_name}</b> {texts.isWaiting}
        </p>
        {count > 1 && <p className="JoinRequest-text">{`${count}${texts.requestsPending}`}</p>}
        <div className="JoinRequest-actions">
          <Button size="small" variant="primary" onClick={showParticipants}>
            {texts.view}
          </Button>
          <Button size="small" onClick={joinRequests.dismiss}>
            {texts.dismiss}
          </Button>
        </div>
      </div>
    </Toast>
  );
}
