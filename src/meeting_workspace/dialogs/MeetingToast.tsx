import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { Toast } from '../../foundation/widgets/Toast';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';

/** The last word about a deleted meeting; the screen leaves by itself. */
export function MeetingToast() {
  const { language } = useLanguage();
  return <Toast tone="success">{meetingScreenTexts[language].deleted}</Toast>;
}
