import { useLanguage } from '../../../foundation/ui_language/LanguageProvider';
import { TranslationTtsPlaybackControl } from '../../../meeting_capture/TranslationTtsPlaybackControl';
import { useGuestMeeting } from './useGuest';

/** The controls for reading aloud, shown while translations are read. */
export function GuestPlayer({ layout }: { layout: 'mobile' | 'desktop' }) {
  const { language } = useLanguage();
  const isShown = useGuestMeeting(
    ({ isFollowing, settings }) =>
      isFollowing && settings.translationEnabled && settings.ttsEnabled,
  );
  return isShown && <TranslationTtsPlaybackControl language={language} layout={layout} />;
}
