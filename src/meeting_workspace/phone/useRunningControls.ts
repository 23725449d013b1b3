import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import {
  type Icon,
  Mic,
  Pause,
  Play,
  Share2,
  Settings,
  Square,
} from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { phoneMeetingTexts } from './phoneMeeting.texts';

type RunningControl = { icon: Icon; label: string; onClick: () => void };

/** What the user who runs a meeting can do with it, for the bar at the lower edge and the facts. */
export function useRunningControls() {
  const { running, ending, share, settings } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingScreenTexts[language];
  return {
    start: { icon: Mic, label: texts.startMeeting, onClick: running.startMeeting },
    pause: { icon: Pause, label: texts.pause, onClick: running.togglePause },
    resume: { icon: Play, label: texts.resume, onClick: running.togglePause },
    share: { icon: Share2, label: texts.share, onClick: share.openShare },
    settings: {
      icon: Settings,
      label: texts.settings,
      onClick: settings.openMeetingSettings,
    },
    stop: {
      icon: Square,
      label: phoneMeetingTexts[language].stop,
      onClick: ending.openEndMeetingDialog,
    },
  } satisfies Record<string, RunningControl>;
}
