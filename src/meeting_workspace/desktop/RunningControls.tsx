import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { IconButton } from '../../foundation/widgets/IconButton';
import { CirclePause, CirclePlay, Mic, Settings, Share2 } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { useMeetingStateLabel } from '../desk/useMeetingStateLabel';
import { desktopMeetingTexts } from './desktopMeeting.texts';

export function ResumeMeetingButton() {
  const { settings, ending } = useMeetingDesk();
  const { language } = useLanguage();
  const isSubmitted = useStore(
    settings.dialog,
    (dialog) => dialog?.mode === 'resume' && dialog.isBusy,
  );
  const isContinued = useStore(ending.pausedDialog) === 'resuming';
  return (
    <Button icon={Mic} busy={isSubmitted || isContinued} onClick={settings.openResumeDialog}>
      {desktopMeetingTexts[language].resumeMeeting}
    </Button>
  );
}

export function ShareButton() {
  const { share } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <Button icon={Share2} onClick={share.openShare}>
      {meetingScreenTexts[language].share}
    </Button>
  );
}

export function SettingsButton() {
  const { settings } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <IconButton
      icon={Settings}
      label={meetingScreenTexts[language].settings}
      onClick={settings.openMeetingSettings}
    />
  );
}

export function StartButton() {
  const { running } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <Button variant="primary" icon={Mic} onClick={running.startMeeting}>
      {meetingScreenTexts[language].startMeeting}
    </Button>
  );
}

export function PauseButton({ isPaused }: { isPaused: boolean }) {
  const { running } = useMeetingDesk();
  const { language } = useLanguage();
  const { pause, resume } = meetingScreenTexts[language];
  return (
    <IconButton
      icon={isPaused ? CirclePlay : CirclePause}
      label={isPaused ? resume : pause}
      onClick={running.togglePause}
    />
  );
}

export function StopButton() {
  const { ending } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <Button variant="stop" onClick={ending.openEndMeetingDialog}>
      {desktopMeetingTexts[language].stop}
    </Button>
  );
}

/** Stands in place of the buttons while the meeting starts or ends. */
export const SessionProgress = () => <Pill busy>{useMeetingStateLabel()}</Pill>;
