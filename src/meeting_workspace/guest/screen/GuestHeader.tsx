import './guest.css';
import '../../desktop/meetingHeader.css';
import { useStore } from '../../../foundation/stores/Store';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { ChartNoAxesColumn, Languages } from '../../../foundation/widgets/icons';
import { DisplaySettingsButton } from '../../look/DisplaySettingsButton';
import { StatusWords } from '../../panels/StatusWords';
import { formatShareClock } from './formatShareClock';
import { useGuest, useGuestMeeting, useGuestTexts } from './useGuest';
import { useGuestStatus } from './useGuestStatus';

/** The id of the element that takes the dock's own buttons. */
export const guestDockActionsId = 'recording-share-dock-header-actions';

/** The bar on top of every guest's screen, except the meeting itself on a phone. */
export function GuestHeader({ hasDock }: { hasDock: boolean }) {
  const { openDisplaySettings, openShareSettings } = useGuest();
  const { language, texts } = useGuestTexts();
  const name = useGuestMeeting(({ recording }) => recording?.name) || 'Meeting';
  const hasRecord = useGuestMeeting(({ recording }) => recording !== null);
  const isAccepted = useGuestMeeting(({ stage }) => stage === 'accepted');
  const isTranslated = useGuestMeeting(({ settings }) => settings.translationEnabled);
  return (
    <header className="MeetingHeader">
      <title>{name}</title>
      <span className="IconTile MeetingHeader-mark" aria-hidden>
        <ChartNoAxesColumn size={18} />
      </span>
      <div className="MeetingHeader-titles">
        <div className="MeetingHeader-name">
          <h1 className="Truncate" title={name}>
            {name}
          </h1>
        </div>
        {hasRecord && <Status />}
      </div>
      <div className="MeetingHeader-actions">
        {hasDock && <div id={guestDockActionsId} className="MeetingHeader-dock" />}
        {hasDock && <span className="MeetingHeader-divider" />}
        <DisplaySettingsButton language={language} onClick={openDisplaySettings} />
        {isAccepted && (
          <IconButton
            className="ShareSettingsButton"
            icon={Languages}
            label={texts.shareSettings}
            aria-haspopup="dialog"
            data-on={isTranslated || undefined}
            onClick={openShareSettings}
          />
        )}
      </div>
    </header>
  );
}

function Status() {
  const showsLive = useGuestMeeting((meeting) => meeting.showsLive);
  return <StatusWords {...useGuestStatus()}>{showsLive && <Clock />}</StatusWords>;
}

const Clock = () => <b>{formatShareClock(useStore(useGuest().meeting.clock))}</b>;
