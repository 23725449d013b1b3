import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { TranslationTtsPlaybackControl } from '../../meeting_capture/TranslationTtsPlaybackControl';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** Shown while the user's own session runs and its translations are read aloud. */
export function ReadAloudPlayer({ layout }: { layout: 'mobile' | 'desktop' }) {
  const { facts, settings } = useMeetingDesk();
  const { language } = useLanguage();
  const isSessionLive = useStore(facts, (known) => known.isSessionLive);
  const isSpoken = useStore(settings.form, (form) => form.translationEnabled && form.ttsEnabled);
  if (!isSessionLive || !isSpoken) return null;
  return <TranslationTtsPlaybackControl language={language} layout={layout} />;
}
