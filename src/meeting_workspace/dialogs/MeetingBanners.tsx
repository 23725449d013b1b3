import { Link } from 'react-router';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Notice } from '../../foundation/widgets/Notice';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { errorBanner } from '../desk/problems';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** What is wrong with the meeting, above its transcript. */
export function MeetingBanners() {
  const { language } = useLanguage();
  const error = errorBanner(useStore(useMeetingDesk().problems), language);
  if (!error) return null;
  return (
    <Notice tone="error" className="MeetingBanner">
      {error.text}
      {error.helpHref && (
        <>
          {' '}
          <Link to={error.helpHref}>{meetingScreenTexts[language].howToFix}</Link>
        </>
      )}
    </Notice>
  );
}
