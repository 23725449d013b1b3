import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { Toast } from '../../foundation/widgets/Toast';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';

/** Tells that the meeting was deleted. The screen then closes by itself. */
export function MeetingToast() {
  const { language } = useLanguage();
  return <Toast tone="success">{meetingScreenTexts[language].deleted}</Toast>;
}
