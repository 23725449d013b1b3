import { ShareTranslationSettings } from '../translation/ShareTranslationSettings';
import { SummaryLanguage } from './SummaryLanguage';
import { useGuest, useGuestMeeting, useGuestTexts } from './useGuest';

/** The guest's own settings, shown before joining and while reading. */
export function GuestSettingsBox() {
  const { setSettings } = useGuest().meeting;
  const { language } = useGuestTexts();
  const settings = useGuestMeeting((meeting) => meeting.settings);
  return (
    <div className="Panel">
      <div className="GuestSettings-translation" data-on={settings.translationEnabled || undefined}>
        <ShareTranslationSettings
          language={language}
          enabled={settings.translationEnabled}
          onEnabledChange={(translationEnabled) => setSettings({ translationEnabled })}
          targetLanguage={settings.targetLanguage}
          onTargetLanguageChange={(targetLanguage) => setSettings({ targetLanguage })}
          ttsEnabled={settings.ttsEnabled}
          onTtsEnabledChange={(ttsEnabled) => setSettings({ ttsEnabled })}
          ttsLanguage={settings.ttsLanguage}
          onTtsLanguageChange={(ttsLanguage) => setSettings({ ttsLanguage })}
          ttsVoice={settings.ttsVoice}
          onTtsVoiceChange={(ttsVoice) => setSettings({ ttsVoice })}
        />
      </div>
      <SummaryLanguage />
    </div>
  );
}
