import { Link } from 'react-router';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Mic } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { errorBanner } from '../desk/problems';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { meetingDialogsTexts } from './meetingDialogs.texts';

/** What is wrong with the meeting, above its transcript. */
export function MeetingBanners() {
  const { live, problems } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  const isProviderAway = useStore(live, ({ providerReconnecting }) => providerReconnecting);
  const isAwaitingPress = useStore(live, (heard) => Boolean(heard.isAwaitingPress));
  const error = errorBanner(useStore(problems), language);
  return (
    <>
      {isProviderAway && (
        <Notice tone="warning" busy className="MeetingBanner">
          {texts.reconnecting}
        </Notice>
      )}
      {isAwaitingPress && (
        <Notice tone="warning" icon={Mic} className="MeetingBanner">
          {texts.pressAnywhere}
        </Notice>
      )}
      {error && (
        <Notice tone="error" className="MeetingBanner">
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
